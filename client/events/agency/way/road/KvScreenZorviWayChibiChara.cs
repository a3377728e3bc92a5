namespace Troupe.Client;

/// <summary>An idol on the road, and the framed copy of her that waits at the edge while she is scrolled out of sight.</summary>
/// <param name="cacheRect">The world corners of what is in sight, from the bottom left round by the top.</param>
public sealed class KvScreenZorviWayChibiChara(
    Func<Vector3[]> cacheRect, KvScreenZorviWayChibiCharaView mainChibiChara, KvScreenZorviWayWipeChibiCharaView wipeChibiChara)
{
    private bool cacheIsInside = true;

    public bool IsLeftOutSide() => mainChibiChara != null && mainChibiChara.Object.Position.X < cacheRect()[0].X;

    public bool IsRightOutSide() => mainChibiChara != null && mainChibiChara.Object.Position.X > cacheRect()[3].X;

    /// <summary>The road calls this in every frame.</summary>
    public void Update()
    {
        bool isLeft = IsLeftOutSide(), isInside = !isLeft && !IsRightOutSide();
        if (isInside == cacheIsInside) return;
        cacheIsInside = isInside;
        if (isInside)
        {
            wipeChibiChara.Hide();
            return;
        }
        wipeChibiChara.Show();
        wipeChibiChara.SetFlip(isLeft);
        float half = wipeChibiChara.GetWorldRectSize().X / 2;
        wipeChibiChara.Object.Position =
            mainChibiChara.Object.Position with { X = isLeft ? cacheRect()[0].X + half : cacheRect()[3].X - half };
    }

    /// <summary>
    /// Both play it. The first to end puts both back to rest, which drops the other's ending, so the next action runs once.
    /// </summary>
    public void PlayChibiCharaAnimation(eCHIBICHARA_ANIM eAnim, ClipWrap eWarpMode, Action? cbNextAction)
    {
        void Ended()
        {
            PlayChibiCharaAnimation(eCHIBICHARA_ANIM.IDLE2, ClipWrap.Loop, null);
            cbNextAction?.Invoke();
        }

        mainChibiChara.PlayChibiCharaAnimation(eAnim, Ended, eWarpMode);
        wipeChibiChara.PlayChibiCharaAnimation(eAnim, Ended, eWarpMode);
    }

    public void SetActiveAchivementIcon(bool bIsActive) => mainChibiChara.SetActiveAchivementIcon(bIsActive);

    public void PlayRootJumpAnim() => mainChibiChara.PlayRootJumpAnim();

    public SceneObject GetMainChibiCharaObj() => mainChibiChara.Object;

    public void DisplayName()
    {
        mainChibiChara.DisplayName();
        wipeChibiChara.DisplayName();
    }

    public void DestroyChibiChara()
    {
        EngineObject.Destroy(mainChibiChara.Object);
        EngineObject.Destroy(wipeChibiChara.Object);
    }
}
