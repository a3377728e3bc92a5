/*
 * Announces a trust level and lists the characters it concerns in a grid. OnCreated takes the
 * parameter left by SetInputParameter and sets up closing and completion through Announce;
 * OnStarted then writes the text and builds the grid. A short list is shrunk and kept from
 * scrolling before its cells are created.
 */
namespace Troupe.Client;

/// <summary>Tells whose memories a new level of trust has released.</summary>
public class KvDialogIdolMemoryReleaseNotification : Component
{
    /// <param name="closeSource">Its first value closes the dialog.</param>
    public class Parameter(int trustLevel, IEnumerable<int> characterIds, Observable<Unit>? closeSource, Action? onCompleted)
    {
        public Parameter(int trustLevel, IEnumerable<int> characterIds, Action? onCompleted)
            : this(trustLevel, characterIds, null, onCompleted) { }

        public int TrustLevel => trustLevel;
        /// <summary>
        /// Copied at construction, so a lazy sequence is run once and later changes to the source
        /// do not reach the dialog.
        /// </summary>
        public int[] CharacterIds { get; } = [.. characterIds];
        public Observable<Unit>? CloseSource => closeSource;
        public Action? OnCompleted => onCompleted;
    }

    private const string c_LEVEL_COLOR = "#0066ff";

    /// <summary>
    /// Starts with level 1 and no characters, so a dialog opened without input has a parameter to
    /// read.
    /// </summary>
    private static readonly KvHandover<Parameter> s_input = new(new(1, [], null));

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollGridFast scrollGrid;
    [Set] public SceneObject scrollbar;
    [Set] public Text descriptionText;

    private Parameter inputParameter;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        inputParameter = s_input.Take();
        dialog.Announce(closeButton, inputParameter.CloseSource, inputParameter.OnCompleted, SeCueType.UI_UNLOCK_001);
    }

    protected override void OnStarted()
    {
        int level = inputParameter.TrustLevel;
        int[] ids = inputParameter.CharacterIds;
        // The text for level 1 takes the level once, the other takes it twice; the arguments must
        // match the placeholders.
        descriptionText.Content = level == 1
            ? KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION_1, level, c_LEVEL_COLOR)
            : KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION, level, level, c_LEVEL_COLOR);
        // With a lineNum of 3, up to six characters stand still and seven scroll. It comes before
        // Create so that the grid is built with the changed size and lineNum.
        if (ids.Length <= 2 * scrollGrid.lineNum) StandStill(ids.Length);
        scrollGrid.itemNumPerGroup = ids.Length;
        scrollGrid.Create(0);
        // An index past the end yields id 0 instead of an exception.
        foreach (var cell in scrollGrid.Get<ScrollView>()!.Content!.GetAllBelow<KvDialogIdolMemoryReleaseNotificationItem>(true))
            cell.Initialize(index => KvMasterManager.GetMasterDataSingle<KvMasterCharacter>(ids.ElementAtOrDefault(index)));
    }

    /// <summary>One or two rows stand in the middle.</summary>
    private void StandStill(int count)
    {
        if (count <= scrollGrid.lineNum)
        {
            scrollGrid.Object.Height /= 2;
            // Two characters with a lineNum of 3 make it 2, in a grid of half the height. The
            // lower bound keeps it at 1 when the list is empty.
            scrollGrid.lineNum = Math.Max(1, count);
        }
        scrollGrid.Get<ScrollView>()!.Vertical = scrollbar.Active = false;
    }
}
