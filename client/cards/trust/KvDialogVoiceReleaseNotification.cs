/*
 * Announces released voice lines in a list, one row per item. The parameter must be left by
 * SetInputParameter before the dialog is created; OnCreated takes it and hands closing and
 * completion to Announce, and OnStarted fills the rows.
 */
namespace Troupe.Client;

/// <summary>Tells which lines of the voice book have just been released.</summary>
public class KvDialogVoiceReleaseNotification : Component
{
    /// <param name="closeSource">Its first value closes the dialog.</param>
    public class Parameter(IEnumerable<KvMasterVoiceBookItem> items, Observable<Unit>? closeSource, Action? onCompleted)
    {
        public Parameter(IEnumerable<KvMasterVoiceBookItem> items, Action? onCompleted) : this(items, null, onCompleted) { }

        /// <summary>
        /// A copy, so the caller's sequence is read once and may change afterwards.
        /// </summary>
        public IReadOnlyList<KvMasterVoiceBookItem> VoiceBookItems { get; } = [.. items];
        public Observable<Unit>? CloseSource => closeSource;
        public Action? OnCompleted => onCompleted;
    }

    /// <summary>
    /// The empty default gives a dialog opened without input a list with no rows and no completion
    /// callback.
    /// </summary>
    private static readonly KvHandover<Parameter> s_input = new(new([], null));

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvScrollListFast voiceList;

    private Parameter parameter;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        parameter = s_input.Take();
        dialog.Announce(closeButton, parameter.CloseSource, parameter.OnCompleted, SeCueType.UI_UNLOCK_001);
    }

    protected override void OnStarted() =>
        voiceList.Fill(parameter.VoiceBookItems,
            (KvDialogVoiceReleaseNotificationListItem row, KvMasterVoiceBookItem item) => row.Show(item));
}
