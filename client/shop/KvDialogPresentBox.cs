namespace Troupe.Client;

/// <summary>The presents that wait to be taken.</summary>
public partial class KvDialogPresentBox : Component
{
    internal static KvDialogPresentBoxParameter? s_InputParameter;

    public static void SetInputParameter(KvDialogPresentBoxParameter? pParameter) => s_InputParameter = pParameter;
}
