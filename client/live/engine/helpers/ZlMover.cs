namespace Troupe.Client;

/// <summary>Moves its object out of the way for a cut, and back.</summary>
public class ZlMover : Component
{
    private Vector3 m_vSavedPos;

    /// <param name="bSave">It will return to where it is now; if that is the new place, only with the other flag too.</param>
    public void SetPos(Vector3 vPos, bool bSave, bool bOverwriteSame)
    {
        if (bSave && (bOverwriteSame || Object.Position != vPos)) m_vSavedPos = Object.Position;
        Object.Position = vPos;
    }

    public void ResetPos() => Object.Position = m_vSavedPos;

    protected override void OnStarted() => m_vSavedPos = Object.Position;
}
