/*
 * Presents one task of the week and the idols placed in it. Initialize stores the exp amounts
 * once; each week SetUp dresses the site, Assign takes the idols in, and ShowExpGain may follow.
 * The list kept by Assign is what the gain animations later run over.
 */
namespace Kv.Work;

/// <summary>A task's picture with its name, and the idols who work in it.</summary>
public class WorkExecuterViewTaskSite : Component
{
    /// <summary>Which of the task's pictures fits.</summary>
    public enum Size { S, M, L }

    public enum ExpType { None, Friendship, Trust }

    [Set] private Size pictureSize;
    [Set] private Image backgroundImage;
    [Set] private Text taskNameText, expGainText;
    [Set] private Box taskColorImage;
    [Set] private SceneObject expGainRoot;

    /// <summary>Lines the idols up.</summary>
    [Set] private SceneObject idolRoot;

    /// <summary>Where an idol's heart has room here, from between her soles.</summary>
    [Set] private Vector2 gaugePosition;

    private List<WorkExecuterViewIdol> assignedIdolViews = [];
    private int friendshipExp, trustExp;

    public Task Task { get; private set; }

    public void Initialize(int friendshipExp, int trustExp)
    {
        this.friendshipExp = friendshipExp;
        this.trustExp = trustExp;
    }

    public void SetUp(TaskViewSettings settings)
    {
        Task = settings.Task;
        taskNameText.Content = settings.TaskName;
        // Hidden anew each week, so ShowExpGain must come after SetUp.
        expGainRoot.Active = false;
        taskColorImage.Color = settings.MainColor;
        taskNameText.OutlineColor = settings.OutlineColor;
        backgroundImage.Sprite = pictureSize switch
        {
            Size.S => settings.SpriteS,
            Size.M => settings.SpriteM,
            Size.L => settings.SpriteL,
            _ => throw new WorkPartException($"無効な{nameof(Size)} : {pictureSize}"),
        };
    }

    public void Assign(IEnumerable<WorkExecuterViewIdol> idolViews)
    {
        // Copied into a list, because the argument may be a lazy query and the same views are
        // needed again when the gains are played.
        assignedIdolViews = [.. idolViews];
        foreach (var view in assignedIdolViews)
        {
            // The views are shared by all sites and layouts, so each week they are moved under the
            // site that now shows them.
            view.Object.SetParent(idolRoot);
            view.Object.PlaceLast();
            view.PlaceGauge(gaugePosition);
        }
    }

    public void ShowExpGain(ExpType type)
    {
        var (code, exp) = type switch
        {
            ExpType.Trust => (KvLocalizeCode.c_COMMON__TRUST, trustExp),
            ExpType.Friendship => (KvLocalizeCode.c_COMMON__KIZUNA, friendshipExp),
            _ => throw new WorkPartException($"無効な{nameof(ExpType)} : {type}"),
        };
        // The format has parts for plus, minus and zero: 5 gives "+5", -5 gives "-5", and 0 gives
        // no digits, which leaves the name alone.
        expGainText.Content = $"{KvLocalizeManager.Format(code)}{exp:+#;-#;#}";
        expGainRoot.Active = true;
    }

    /// <summary>All at once. Each grade is heard, equal ones as one; of the hearts only the best.</summary>
    public ValueTask PlayIdolMotivationGainAnimationAsync(IReadOnlyList<MotivationGain> gains, CancellationToken ct)
    {
        // Each assigned idol needs a gain in the list; First throws if hers is missing.
        MotivationGain GainOf(WorkExecuterViewIdol view) => gains.First(gain => gain.Idol == view.Idol);
        // On a tie the first in the list is taken, so a single heart is heard.
        var best = assignedIdolViews.MaxBy(view => GainOf(view).Value.Value);
        // Keeps the first view of each grade: if three idols have grades 2, 2 and 1, the first and
        // the third are heard.
        var heard = assignedIdolViews.DistinctBy(view => view.GradeOf(GainOf(view))).ToHashSet();
        return assignedIdolViews
            .Select(view => view.PlayMotivationGainAnimationAsync(GainOf(view), heard.Contains(view), view == best, ct)).AllAsync();
    }
}
