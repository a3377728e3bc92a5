/*
 * Accepts the card to detail, either directly or through its icon, along with the state of what to
 * show.
 */
namespace Troupe.Client;

/// <summary>All about one card.</summary>
public class KvDialogIdolDetail : Component
{
    public static void SetInputParam(KvUserCard pCard, KvIdolDetalDialogState pState, bool bIsUnloadImage) { }

    public static void SetInputParam(KvFaceIcon pFaceIcon, KvIdolDetalDialogState pState, bool bIsUnloadImage) { }
}
