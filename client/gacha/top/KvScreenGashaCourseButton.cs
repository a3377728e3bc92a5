namespace Troupe.Client;

/// <summary>One way to draw, with its price. Want of stones never greys it out: the dialog behind it leads to the shop.</summary>
public class KvScreenGashaCourseButton : Component, INameScope, IShowsHoldings
{
    [Set] public KvButtonFast thisButton;
    [Set] public Text descText, restText, balloonText;

    /// <summary>What the template writes into it is the format of the price.</summary>
    [Set] public Text numText;

    [Set] public SceneObject paidOnlyText, scoutedText, ticketText, grayOut;
    [Set] public Image buttonImage, currencyImage;

    public List<KvScreenGashaCourseButtonColor> courseButtonColors = [];

    private KvResponseGashaListCourse course = new();

    private KvScreenGashaGashaListItem owner => GetAbove<KvScreenGashaGashaListItem>()!;

    public void SetButtonData(KvResponseGashaListCourse pCourse, int index)
    {
        course = pCourse;
        var step = course.Step;
        paidOnlyText.Active = course.IsGem(true);
        ticketText.Active = course.IsTicket();
        scoutedText.Active = !course.drawable;
        descText.Content = step.text;
        GetCourseButtonColorSetting(step.buttonColorPattern).Apply(this);
        currencyImage.Sprite = KvScreenGasha.GetItemSprite(course.GetCurrencyType(), course.currencyId);
        currencyImage.Object.Active = currencyImage.Sprite != null;
        numText.Content = string.Format(numText.Content, step.price);
        restText.Object.Parent!.Active = course.IsLimit();
        restText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__REST_COUNT, course.remainDrawableCount);
        balloonText.Content = step.buttonBalloonText;
        balloonText.Object.Parent!.Active = step.buttonBalloonText.Length > 0;
        UpdateHoldings();
    }

    public void UpdateHoldings()
    {
        bool isShort = (course.IsProducerPoint() || course.IsItem()) && course.GetOwnedQuantity() < course.Step.price;
        grayOut.Active = isShort || course.remainDrawableCount == 0 || !course.drawable;
        thisButton.SetEnabled(!grayOut.Active);
    }

    /// <summary>The first for a number that the template does not know.</summary>
    public KvScreenGashaCourseButtonColor GetCourseButtonColorSetting(int settingId) =>
        courseButtonColors.ElementAtOrDefault(settingId) ?? courseButtonColors[0];

    public void SetButtonColor(Sprite? pSprite, Color pTextColor)
    {
        buttonImage.Sprite = pSprite;
        descText.Color = pTextColor;
    }

    /// <summary>For the gacha of its own page, which is not the selected one while the pages slide.</summary>
    public void ShowConfirm() => KvDialogGashaConfirm.Ask(owner.Gasha, course);

    protected override void OnStarted() => thisButton.OnClickUp(ShowConfirm);
}
