/*
 * Data carriers for the review exchange: the answer brings a flag with two pairs of image path and
 * description, and the request sends one flag back.
 */
namespace Troupe.Client;

/// <summary>Answer to GET_REVIEW.</summary>
public class KvResponseGetReview
{
    public bool isAnswered;
    public KvResponseGetReviewItem review = new();
}

public class KvResponseGetReviewItem
{
    public string gashaImagePath = "";
    public string gashaDescription = "";
    public string mainQuestImagePath = "";
    public string mainQuestDescription = "";
}

/// <summary>Request of DO_REVIEW.</summary>
public class KvRequestDoReview
{
    public bool isReviewed;
}

public class KvResponseDoReview;
