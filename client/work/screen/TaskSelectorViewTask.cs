/*
 * Shows a task as a card that can be tapped and tells where magnets belong on it. InitializeAsync
 * binds it to its task; after that SetUp starts each week with input off, and Enable lets taps
 * through. The positions depend on the count given to SetUp, so that call must come before
 * GetMagnetPositions.
 */
namespace Kv.Work;

/// <summary>One task, pinned to the board.</summary>
public class TaskSelectorViewTask : Component
{
    [Set] private KvButtonFast selectButton;
    [Set] private Image taskImage;
    [Set] private Box labelBackgroundImage, workFrameImage, workMagnetIconImage;
    [Set] private Text workNameText, availableParameterText;
    [Set] private KvGeo moveAreaGeo, showAreaGeo;
    [Set] private SceneObject availableParameterRoot, highlight;

    /// <summary>The places of so many magnets, from the card's middle.</summary>
    [Set] private List<Vector2> magnetPostions1 = [], magnetPostions2 = [], magnetPostions3 = [];
    [Set] private List<Vector2> magnetPostions4 = [], magnetPostions5 = [];

    /// <summary>
    /// The produce idol is left out; GetMagnetPositions adds her when asked.
    /// </summary>
    private int assignedNum;

    public Task Task { get; private set; }

    public Observable<Unit> OnSelectedAsObservable() => selectButton.OnClickUpAsObservable();

    public async ValueTask InitializeAsync(Task task, IMasterQuestWorkProvider masterQuestWorkProvider, Color mainColor,
                                           CancellationToken ct)
    {
        var work = masterQuestWorkProvider.Provide(task);
        Task = task;
        Object.Active = true;
        workNameText.Content = work.name;
        labelBackgroundImage.Color = workFrameImage.BorderColor = workMagnetIconImage.Color = mainColor;
        await KvAwait.Done(done => KvSpriteManager.RequestSprite(work.imageThumbnailPath, taskImage.Expect(cbThen: done)), ct);
    }

    /// <param name="assignedNum">How many are on it without the produce idol.</param>
    public void SetUp(int assignedNum)
    {
        this.assignedNum = assignedNum;
        selectButton.interactable = false;
        HideAvailableParameterText();
        Highlight(false);
    }

    public void Enable() => selectButton.interactable = true;

    public void Highlight(bool isOn) => highlight.Active = isOn;

    /// <summary>In the space of the magnets, which is that of the cards.</summary>
    public Vector2[] GetMagnetPositions(bool withProduceIdol)
    {
        // With 2 others and the produce idol the sum is 3, and the list for three is used. An
        // empty card asked without her gives 0 and throws, as does a sum above 5, so callers ask
        // for manned cards or include her.
        var slots = (assignedNum + (withProduceIdol ? 1 : 0)) switch
        {
            1 => magnetPostions1,
            2 => magnetPostions2,
            3 => magnetPostions3,
            4 => magnetPostions4,
            5 => magnetPostions5,
            var count => throw new WorkPartException($"不正なassigned num : {count}"),
        };
        // The lists are relative to the card, so its own position is added: a place of (10, 0) on
        // a card at (200, 50) gives (210, 50).
        return [.. slots.Select(slot => slot + Object.LocalPosition.AsVector2())];
    }

    /// <summary>
    /// Tested while a magnet is dragged, to decide on the preview.
    /// </summary>
    public bool ContainsWithShowArea(Vector3 min, Vector3 max) => showAreaGeo.IsCollisionXY(min, max, true);

    /// <summary>
    /// Tested when a magnet is released, to decide on the choice.
    /// </summary>
    public bool ContainsWithMoveArea(Vector3 min, Vector3 max) => moveAreaGeo.IsCollisionXY(min, max, true);

    public void ShowAvailableParameterText(string text)
    {
        availableParameterText.Content = text;
        availableParameterRoot.Active = true;
    }

    public void HideAvailableParameterText() => availableParameterRoot.Active = false;
}
