namespace Troupe.Client;

/// <summary>A draw that the player is about to pay for, and what they hold of its currency.</summary>
public record KvGashaPayment(KvResponseGashaListItem Gasha, KvResponseGashaListCourse Course, string CurrencyName, string? CurrencyTypeName,
    Sprite? CurrencySprite, int Owned)
{
    public int Price => Course.Step.price;

    /// <summary>Paid with what money can buy: it comes with the legal notice, and gets the great show.</summary>
    public bool IsPlatinum => Course.IsGem(false) || Course.IsTicket();

    public string CurrencyLabel => Course.IsItem() ? CurrencyName : WithPrefix(CurrencyName);

    public string KindLabel => WithPrefix(CurrencyTypeName ?? "");

    private string WithPrefix(string pName) => KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__CONFIRM_CURRENCY_TEMPLATE,
        KvLocalizeManager.Format(Course.IsGem(true) ? KvLocalizeCode.c_GASHA__CURRENCY_PAID : KvLocalizeCode.c_GASHA__CURRENCY_HAS), pName);
}
