namespace Troupe.Client;

/// <summary>How a song is staged.</summary>
public class KvMasterLive : KvMasterData
{
    public int songId, stageDecoId;
    public string assetPath = "", asset2dPath = "";

    /// <summary>Where on the stage the idol of each place of the deck stands.</summary>
    public int characterPosition1, characterPosition2, characterPosition3, characterPosition4, characterPosition5;

    public int characterPosition6, characterPosition7, characterPosition8, characterPosition9, characterPosition10;
    public int onstageCharacterCount, isUsingSongSignlight;
    public string signlightColor = "";

    private int[]? characterPositionsConvertArray;

    private int[] Positions => characterPositionsConvertArray ??=
    [
        characterPosition1, characterPosition2, characterPosition3, characterPosition4, characterPosition5,
        characterPosition6, characterPosition7, characterPosition8, characterPosition9, characterPosition10,
    ];

    /// <summary>The glow sticks take the song's colour.</summary>
    public bool IsUsingSongSignlight() => isUsingSongSignlight != 0;

    /// <summary>The stage position of each place of the deck; the caller may change the result.</summary>
    public int[] GetDeckIndexConvertArrayOutgameToIngame() => [.. Positions];

    public int GetIngamePosition(int indexInDeck) => Positions[indexInDeck];
}

/// <summary>A stage.</summary>
public class KvMasterLiveStage : KvMasterData
{
    public string assetPath = "", asset2dPath = "";
}

/// <summary>What decorates a stage.</summary>
public class KvMasterLiveStageDeco : KvMasterData
{
    public string assetPath = "", asset2dPath = "";
}

/// <summary>Something that idols wear in the live of a song.</summary>
public class KvMasterLiveAccessory : KvMasterData
{
    public int songId;
    public string assetPath = "";
}

/// <summary>How one idol wears an accessory.</summary>
public class KvMasterLiveCharacterAccessory : KvMasterData
{
    public int liveAccessoryId, characterId;
    public string boneName = "";
    public float scaleX = 1, scaleY = 1, scaleZ = 1, positionX, positionY, positionZ, rotationX, rotationY, rotationZ;

    public Vector3 GetScale() => new(scaleX, scaleY, scaleZ);

    public Vector3 GetPosition() => new(positionX, positionY, positionZ);

    public Vector3 GetRotation() => new(rotationX, rotationY, rotationZ);
}

/// <summary>An idol's own face for a live.</summary>
public class KvMasterLiveCharacterEx : KvMasterData
{
    public int liveId, characterId;
    public string assetPath = "";
}

/// <summary>What an idol calls after a live, and when.</summary>
public class KvMasterLiveCharacterVoice : KvMasterData
{
    public int characterId;
    public string cueName = "";
    public float outroSecond;
}
