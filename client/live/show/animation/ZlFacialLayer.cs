namespace Troupe.Client;

/// <summary>A facial clip that plays over a player's own clip, on one bone and all below it. After its end the last face stays.</summary>
public class ZlFacialLayer
{
    private const string c_SUFFIX = "_FACIAL";

    private readonly ClipPlayer m_pPlayer;

    /// <param name="pBoneName">Without such a bone, all of the clip counts.</param>
    public ZlFacialLayer(ClipPlayer pPlayer, Clip pFacial, string pBoneName)
    {
        // Others may play the same clip, so it is a copy that takes the new name.
        if (pFacial.Name == pPlayer.Default?.Name)
            pFacial = new()
            {
                Name = pFacial.Name + c_SUFFIX, Length = pFacial.Length, Wrap = pFacial.Wrap, Rate = pFacial.Rate, Tracks = pFacial.Tracks,
            };
        (m_pPlayer = pPlayer).AddClip(pFacial);
        State = pPlayer[pFacial.Name]!;
        State.Speed = 0;
        State.Layer = ZlDef.s_FACIALANIMLAYER;
        State.Below = ZlDef.GameObjectFind(pPlayer.Object, pBoneName);
    }

    public ClipState State { get; }

    public void Show(float fTime)
    {
        // At its very end it would stop, and leave the face to the clip below.
        State.Time = State.Wrap == ClipWrap.Once ? Math.Min(fTime, MathF.BitDecrement(State.Length)) : fTime;
        if (!State.IsPlaying) m_pPlayer.PlayAlong(State.Name);
    }
}
