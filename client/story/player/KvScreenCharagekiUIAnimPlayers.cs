namespace Troupe.Client;

/// <summary>The motions that unfold and fold the story's menu.</summary>
public class KvScreenCharagekiUIAnimPlayers
{
    public KvAnimPlayer animExpansionUI, animStoringUI;

    public KvAnimPlayer GetUIAnimPlayer(bool isUIExpansion) => isUIExpansion ? animExpansionUI : animStoringUI;

    public void SetOnEndAll(Action callback)
    {
        animExpansionUI.SetOnEndAll(callback);
        animStoringUI.SetOnEndAll(callback);
    }
}
