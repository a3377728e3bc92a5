namespace Troupe.Client;

/// <summary>Request of TUTORIAL_USER_REGISTRATION: the producer's name.</summary>
public class KvRequestTutorialUserRegistration
{
    public string name = "";
    public int status; // the tutorial step to store
}

/// <summary>Request of TUTORIAL_PUT and TUTORIAL_GASHA.</summary>
public class KvRequestTutorialUpdate
{
    public int status; // the tutorial step to store
}

/// <summary>The stored tutorial step.</summary>
public class KvResponseTutorial
{
    public bool isTutee; // still in the tutorial
    public int status;
}
