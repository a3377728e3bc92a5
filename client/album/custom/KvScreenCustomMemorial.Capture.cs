/*
 * Takes the pictures of the memorial and swaps them in for the live items. CaptureProcess plays
 * the camera animation around CreateScreenShotProcess, while browsing calls the latter directly.
 * Three shots come from one camera: the result on the screen, the small tile handed to the domain,
 * and the file for sharing. ShowResult then hides the live memorial behind the result.
 */
using System.Collections;

namespace Troupe.Client;

/// <content>Taking the picture: one for the screen, and one with the rights notice for the file that is shared.</content>
public partial class KvScreenCustomMemorial
{
    private const float c_FLASH_TIME = 1, c_TIME_TO_MENU = 0.75f;

    [Set] public SceneObject raycastBlockDuringCaptureAnimation, cameraFocusParent, screenShotResultBase, screenShotTemplate;
    [Set] public ClipPlayer captureAnimation;
    [Set] public Image cameraFlash, screenShotResultImage;
    public Vector2 screenShotSize;

    private KvFixedResolutionScreenShot? camera;

    private IEnumerator CaptureProcess()
    {
        // A selection dims the background and highlights its item, and both would be in the
        // picture.
        KvCustomMemorialDomain.DeselectItem();
        raycastBlockDuringCaptureAnimation.Active = cameraFocusParent.Active = true;
        captureAnimation.Rewind();
        captureAnimation.Play();
        while (captureAnimation.IsPlaying) yield return null;

        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_CARD_01);
        // The full flash covers the screen while the shots are made over several frames.
        cameraFlash.Alpha = 1;
        cameraFocusParent.Active = false;
        yield return CreateScreenShotProcess();
        ShowResult(true);
        Tween.Value(cameraFlash, 1, 0, c_FLASH_TIME, alpha => cameraFlash.Alpha = alpha).With(Ease.Linear);
        // The menu comes at 0.75 seconds, while the flash of 1 second is still fading.
        yield return Wait.Seconds(c_TIME_TO_MENU);
        raycastBlockDuringCaptureAnimation.Active = false;
        resultMenu.Open();
    }

    private IEnumerator CreateScreenShotProcess()
    {
        // The former picture's texture goes first, or each new capture would leave one behind.
        DestroyScreenShot();
        // The stills are only as fine as the window.
        stills.Show([], [], -1);
        camera = KvDef.Create<KvFixedResolutionScreenShot>(screenShotTemplate, null)!;
        // Each shot is aimed, given a frame, and only then read. The three share the camera, so
        // one must be read before the next is aimed.
        Aim((int)screenShotSize.X, (int)screenShotSize.Y, withNotice: false);
        yield return null;
        screenShotResultImage.Sprite = new(Texture.Decode(camera.Take(), KvCustomMemorialDomain.ScreenShotPath));

        Aim(KvCustomMemorialTile.c_WIDTH, KvCustomMemorialTile.c_HEIGHT, withNotice: false);
        yield return null;
        KvCustomMemorialDomain.SetTakenTile(camera.Take());

        Aim((int)screenShotSize.X, (int)screenShotSize.Y, withNotice: true);
        yield return null;
        camera.Capture(KvCustomMemorialDomain.ScreenShotPath);
        DestroyNow(camera.Object);

        void Aim(int width, int height, bool withNotice)
        {
            // The notice is active only during Init and is off again before the frame is shown, so
            // the player does not see it on the live memorial.
            copyRightImage.Object.Active = withNotice;
            camera!.Init(width, height, bgImage.Object);
            copyRightImage.Object.Active = false;
        }
    }

    private void ShowResult(bool isShown)
    {
        screenShotResultBase.Active = isShown;
        // Hides the parent of the items' parent, so the live memorial goes as a whole.
        draggableImagesParent.Parent!.Active = !isShown;
    }

    private void DestroyScreenShot()
    {
        if (camera != null) DestroyNow(camera.Object);
        // The texture is reached through the sprite, so it has to go before it.
        DestroyNow(screenShotResultImage.Sprite?.Texture);
        DestroyNow(screenShotResultImage.Sprite);
    }
}
