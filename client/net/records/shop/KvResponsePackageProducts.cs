/*
 * Lists the packages on sale and carries the purchase of one. The request names the package by
 * packageProductId, and the answer repeats that id with the purchase counts.
 */
namespace Troupe.Client;

/// <summary>Answer to PACKAGE_PRODUCTS.</summary>
public class KvResponsePackageProducts : KvResponseBase
{
    public List<KvResponsePackageProduct> packageProducts = [];
}

/// <summary>Request of PURCHASE_PACKAGE_PRODUCTS.</summary>
public class KvRequestPurchasePackageProducts
{
    public int packageProductId;
}

public class KvResponsePurchasePackageProducts
{
    public ulong id;
    public uint userId;
    public int packageProductId;
    public int totalCount; // times bought
    public int dailyCount;
}
