namespace Troupe.Client;

/// <summary>The voltage: one look below fever, one in it.</summary>
public class ZrRhythmVoltageView : Component
{
    [Set] public SceneObject voltageGaugeRoot;
    [Set] public ZrUiGauge voltageGaugeNormal, voltageGaugeFever;
    [Set] public SceneObject nonFeverIcon, feverIcon;
    public List<Image> feverEff = [];

    /// <summary>Shown when fever begins.</summary>
    [Set] public SceneObject feverOnCutin;

    /// <summary>Keeps the cut-in at the screen's edge, whatever its shape.</summary>
    public void InitFeverOnCutinPos()
    {
        int width = (int)Screen.Size.X;
        int height = (int)Screen.Size.Y;
        feverOnCutin.LocalPosition = new Vector3(-((height * 1334 / 750 - width) * 750 / 2 / height), 0, 0);
    }

    /// <summary>The window may have changed its shape since the song began.</summary>
    public void ShowFeverOnCutin()
    {
        InitFeverOnCutinPos();
        feverOnCutin.Active = true;
    }

    public void SwitchVoltageGauge(bool isFever)
    {
        ZrDef.GoSetActive(voltageGaugeNormal.Object, !isFever);
        ZrDef.GoSetActive(nonFeverIcon, !isFever);
        ZrDef.GoSetActive(voltageGaugeFever.Object, isFever);
        ZrDef.GoSetActive(feverIcon, isFever);
    }

    public void SwitchMVUI(bool isMvMode) => voltageGaugeRoot.Active = !isMvMode;

    public void SetVoltage(float size)
    {
        voltageGaugeNormal.SetGaugeSize(size);
        voltageGaugeFever.SetGaugeSize(size);
        foreach (var image in feverEff) image.FillAmount = size;
    }
}
