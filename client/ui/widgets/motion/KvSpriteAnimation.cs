namespace Troupe.Client;

/// <summary>Leafs through the cells of a sheet, from the upper left, row by row.</summary>
public class KvSpriteAnimation : Component
{
    public Sprite? originalSprite;
    public bool playOnAwake;

    /// <summary>Columns and rows.</summary>
    public int frameNumX = 1, frameNumY = 1;
    public bool isLoop;

    /// <summary>In seconds, for all cells.</summary>
    public float animDuration = 1;

    private readonly List<Sprite> mbrAnimSprites = [];
    private Image? mbrSelfImage;
    private float mbrAnimTime;
    private bool mbrAnimPlay;

    private int Columns => Math.Max(1, frameNumX);

    private int Rows => Math.Max(1, frameNumY);

    protected override void OnCreated()
    {
        mbrSelfImage = Get<Image>();
        if (mbrSelfImage != null && originalSprite != null) mbrSelfImage.Sprite = originalSprite;
        if (!playOnAwake) return;
        if (originalSprite != null) Init(originalSprite);
        mbrAnimPlay = true;
    }

    protected override void OnDestroyed() => DestroySprites();

    protected override void OnFrame()
    {
        if (!mbrAnimPlay) return;
        if (animDuration <= 0) animDuration = 1;
        mbrAnimTime += Time.Delta;
        bool ends = mbrAnimTime >= animDuration;
        if (ends) mbrAnimTime = animDuration;
        GotoFrame((int)(mbrAnimTime / animDuration * mbrAnimSprites.Count));
        if (!ends) return;
        if (isLoop) mbrAnimTime = 0;
        else mbrAnimPlay = false;
    }

    /// <summary>Cuts the sheet and shows its first cell.</summary>
    public void Init(Sprite pSpriteToPlay)
    {
        if (mbrSelfImage != null) mbrSelfImage.Sprite = pSpriteToPlay;
        CreateSprites();
        GotoFrame(0);
    }

    /// <summary>Plays on from where it stands.</summary>
    public void Play(bool bIsLoop)
    {
        isLoop = bIsLoop;
        mbrAnimPlay = true;
    }

    public void Pause() => mbrAnimPlay = false;

    /// <summary>Shows a cell, the first or last one for a number beyond.</summary>
    public void GotoFrame(int sFrame)
    {
        if (mbrAnimSprites.Count > 0 && mbrSelfImage != null)
            mbrSelfImage.Sprite = mbrAnimSprites[Math.Clamp(sFrame, 0, mbrAnimSprites.Count - 1)];
    }

    public void CreateSprites()
    {
        if (mbrSelfImage == null || mbrSelfImage.Sprite is not { } sheet) return;
        DestroySprites();
        for (int i = 0; i < Columns * Rows; i++)
            mbrAnimSprites.Add(new Sprite(sheet.Texture, CreateRectOnFrame(i), Vector2.Zero));
    }

    /// <summary>A cell in its texture, where y goes up.</summary>
    public Rect CreateRectOnFrame(int sFrame)
    {
        sFrame = Math.Clamp(sFrame, 0, Columns * Rows - 1);
        var size = GetSizeSingleFrame();
        return new Rect(new Vector2(sFrame % Columns, Rows - 1 - sFrame / Columns) * size, size);
    }

    public Vector2 GetSizeSingleFrame() => mbrSelfImage != null && mbrSelfImage.Sprite?.Texture is { } texture
        ? new Vector2((float)texture.Width / Columns, (float)texture.Height / Rows) : Vector2.Zero;

    public void DestroySprites() => mbrAnimSprites.Clear();
}
