namespace Troupe.Client;

/// <summary>One value before and after a new level, in blue where it has risen and in red where it has fallen.</summary>
public class KvDialogProducerLvUpItem : Component
{
    private const string c_PLUS_DIFF_FORMAT_STR = "(+{0})", c_MINUS_DIFF_FORMAT_STR = "({0})";

    [Set] public Text beforeStatusText, afterStatusText, diffStatusText;

    public void SetStatus(int before, int after)
    {
        int diff = after - before;
        beforeStatusText.ShowPlain(before);
        afterStatusText.ShowPlain(after);
        afterStatusText.Color = diffStatusText.Color =
            KvDef.CreateColorFromHtmlString(diff > 0 ? "#0066ff" : diff < 0 ? "#eb3d58" : "#333333");
        diffStatusText.Content =
            diff == 0 ? "" : string.Format(KvDef.Culture, diff > 0 ? c_PLUS_DIFF_FORMAT_STR : c_MINUS_DIFF_FORMAT_STR, diff);
    }
}
