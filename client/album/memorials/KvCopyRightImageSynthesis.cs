using static Troupe.Client.KvMasterShareMessages;

namespace Troupe.Client;

/// <summary>Makes the file that is shared: a message's picture on a plain ground, with the rights notice in a lower corner.</summary>
public class KvCopyRightImageSynthesis(KvMasterShareMessages pMasterShareMessage)
{
    public const string c_FILE_NAME = "share_image.png";
    private const string c_COPY_RIGHT_KEY = "common_copy_right_image_path", c_TITLE_KEY = "memorial_cards.title";

    /// <summary>Null where the game has no notice.</summary>
    public static string? CopyRightPath => KvMasterManager.GetMasterDataConst().GetValueOrDefault(c_COPY_RIGHT_KEY)?.value;

    /// <summary>Shares a memorial card's message, with its picture if it has one.</summary>
    public static void Share(int sShareMessageId, string pCardTitle)
    {
        if (KvMasterManager.GetMasterDataSingle<KvMasterShareMessages>(sShareMessageId) is not { } row) return;
        string text = TextReplacer.ReplaceText(row.message, new TextReplaceData(c_TITLE_KEY, pCardTitle));
        if (row.HasImage())
            new KvCopyRightImageSynthesis(row).GenerateSynthesizedImage(Color.White, path => DefaultSharer.Share(text, path));
        else DefaultSharer.Share(text, "");
    }

    /// <param name="pAction">Gets the file's full path; an empty one when there was no picture to be had.</param>
    public void GenerateSynthesizedImage(Color pBackGroundColor, Action<string> pAction)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvSpriteManager.RequestSprites(GenerateAssetPath(), sprites =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            if (sprites[0] == null)
            {
                pAction("");
                return;
            }
            string path = $"{KvDefinedPathSetter.PersistentDataPath}/{c_FILE_NAME}";
            var made = Synthesize(pBackGroundColor, sprites[0]!.Texture, sprites.ElementAtOrDefault(1)?.Texture);
            byte[] file = Screen.ToPng(made);
            EngineObject.DestroyNow(made);
            sprites.ForEach(KvTextureGC.Destroy);
            Files.Write(path, file);
            pAction(path);
        });
    }

    private List<string> GenerateAssetPath() => pMasterShareMessage.CopyRightPosition() != eCopyRightPos.NONE && CopyRightPath is { } notice
        ? [pMasterShareMessage.imagePath, notice] : [pMasterShareMessage.imagePath];

    /// <summary>What of the notice does not fit on the picture is cut off.</summary>
    internal Texture Synthesize(Color pGround, Texture pPicture, Texture? pNotice)
    {
        int width = pPicture.Width;
        int height = pPicture.Height;
        float[] ground = [pGround.R, pGround.G, pGround.B, pGround.A];
        byte[] result = new byte[width * height * 4];
        for (int i = 0; i < result.Length; i++) result[i] = (byte)MathF.Round(ground[i % 4] * 255);
        Lay(pPicture, 0);
        if (pNotice != null) Lay(pNotice, pMasterShareMessage.CopyRightPosition() == eCopyRightPos.RIGHT ? width - pNotice.Width : 0);
        return Texture.FromPixels(width, height, result);

        // Aligned at the lower edge; rows run from the top down. Alpha is blended like a colour.
        void Lay(Texture over, int left)
        {
            byte[] pixels = Screen.Read(over);
            int top = height - over.Height;
            for (int y = Math.Max(0, top); y < height; y++)
                for (int x = Math.Max(0, left); x < Math.Min(width, left + over.Width); x++)
                {
                    int to = (y * width + x) * 4, source = ((y - top) * over.Width + x - left) * 4, alpha = pixels[source + 3];
                    for (int part = 0; part < 4; part++)
                        result[to + part] = (byte)((result[to + part] * (255 - alpha) + pixels[source + part] * alpha + 127) / 255);
                }
        }
    }
}
