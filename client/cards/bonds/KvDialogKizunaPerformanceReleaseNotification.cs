/*
 * Announces a reached level and the pairs that it concerns. The caller leaves a Parameter in the
 * static handover before the dialog is created; OnCreated takes it and wires the closing, then
 * OnStarted writes the text and builds the small list.
 */
namespace Troupe.Client;

/// <summary>Tells which pairs have reached the level at which they perform together.</summary>
public class KvDialogKizunaPerformanceReleaseNotification : Component
{
    public class Parameter
    {
        public int Level { get; set; }
        public List<KvKizunaSet> KizunaSets { get; set; } = [];

        /// <summary>Its first value closes the dialog.</summary>
        public Observable<Unit>? CloseSource { get; set; }
        public Action? OnCompleted { get; set; }
    }

    private const string c_LEVEL_COLOR = "#0066ff";

    /// <summary>
    /// Built with an empty Parameter, whose list of pairs is empty and not null.
    /// </summary>
    private static readonly KvHandover<Parameter> s_input = new(new());

    [Set] public KvDialog dialog;
    [Set] public SceneObject kizunaListRoot;
    [Set] public Text descriptionText;
    [Set] public KvButtonFast closeButton;

    private Parameter inputParameter;

    public static void SetInputParameter(Parameter pParameter) => s_input.Leave(pParameter);

    protected override void OnCreated()
    {
        inputParameter = s_input.Take();
        // Hands over the ways to close, the button and the optional source, together with the
        // callback for completion.
        dialog.Announce(closeButton, inputParameter.CloseSource, inputParameter.OnCompleted);
    }

    protected override void OnStarted()
    {
        // The localized text receives the level as its first argument and the colour as its
        // second.
        descriptionText.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_WORK__RELEASE_KIZUNA_PERFORMANCE_DESC, inputParameter.Level, c_LEVEL_COLOR);
        KvKizunaList.InstantiateS(kizunaListRoot, inputParameter.KizunaSets);
    }
}
