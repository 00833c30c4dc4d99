using System.Collections;
using Engine;

namespace VYRClient;

// Fades to and from the race selection, and plays the intro film.
public partial class LobbyManagerCreate
{
    const string IntroVideo = "lobby_intro.mp4";

    Coroutine? coroutineFadeInOut;
    Color backplaneColor = Color.Black;

    /// <summary>Sprite that covers the screen during a fade. If it is null, views change without a fade.</summary>
    public Sprite? uiFadePlane;

    /// <summary>Duration of a fade-in or a fade-out, in milliseconds.</summary>
    public int fadeinoutframe = 20;

    /// <summary>Prepares the black plane. It stays hidden until the first fade to black.</summary>
    void StartBlackPanal()
    {
        backplaneColor = Color.Black;
        if (uiFadePlane == null)
            return;
        uiFadePlane.Object.SetActive(false);
        uiFadePlane.Enabled = true;
    }

    void FadeInOutFuntionExcute(FuntionInSideFadeOut callback, eLobbyCharacterId characterId, bool fadeOut)
    {
        coroutineFadeInOut?.Stop();
        coroutineFadeInOut = StartCoroutine(CoroutineFadeInOutFunction(callback, characterId, fadeOut));
    }

    /// <summary>Fades to black if <paramref name="fadeOut"/> is set, runs the callback, and fades in.</summary>
    IEnumerator CoroutineFadeInOutFunction(FuntionInSideFadeOut callback, eLobbyCharacterId characterId, bool fadeOut)
    {
        if (uiFadePlane == null)
        {
            callback(characterId);
            yield break;
        }
        if (fadeOut)
        {
            uiFadePlane.Object.SetActive(true);
            yield return FadeOut();
        }
        else
        {
            backplaneColor = Color.Black;
            // Has no visible effect unless an interrupted fade left the plane's object active.
            uiFadePlane.Enabled = true;
        }
        callback(characterId);
        yield return FadeIn();
        uiFadePlane.Object.SetActive(false);
    }

    IEnumerator FadeOut() => Fade(alpha: static progress => progress);

    IEnumerator FadeIn()
    {
        yield return Fade(alpha: static progress => 1 - progress);
        if (uiFadePlane != null)
            uiFadePlane.Enabled = false;
    }

    IEnumerator Fade(Func<float, float> alpha)
    {
        if (uiFadePlane == null)
            yield break;
        var start = Clock.RealTime;
        var fadeMilliseconds = fadeinoutframe; // not in frames, despite its name
        uiFadePlane.Enabled = true;
        while (true)
        {
            var milliseconds = (Clock.RealTime - start) * 1000;
            // Skips the final alpha, because the caller hides the plane or starts the next fade.
            if (milliseconds >= fadeMilliseconds)
                yield break;
            backplaneColor = Color.Black with { A = alpha((float)milliseconds / fadeMilliseconds) };
            uiFadePlane.Color = backplaneColor;
            yield return null;
        }
    }

    void PlayVideo()
    {
        PlatformManager.Instance.EventTracking(ThirdPartySymbols._FUNNEL_04_GameIntro);
        BGMManager.Instance.StopBGM();
        _windowLobbyCreate!.Object.SetActive(false);
        var player = new TarvikVideoPlayer();
        player.Init(onVideoStop: OnPlayVideoEnd, onVideoError: OnPlayVideoEnd, OnReadyToPlay);
        player.Prepre(MediaPlayer.FileLocation.AbsolutePathOrURL, "file://" + GameManager.externalDataPath + IntroVideo);
    }

    void OnReadyToPlay(MediaPlayer player) => StartCoroutine(PlayWhenSeen(player));

    /// <summary>Plays the film when the loading screen, which would cover the film's beginning, fades out.</summary>
    static IEnumerator PlayWhenSeen(MediaPlayer player)
    {
        while (LoadingManager.IsShow && !SceneLoader.IsEndingUnloadLoadingScene)
            yield return null;
        if (player != null)
            player.Play();
    }

    void OnPlayVideoEnd()
    {
        GameManager.Instance.OnFilmEnd();
        _windowLobbyCreate!.Object.SetActive(true);
        dicObjectTransform[eObjectKey.CreateSelectCameraCover].SetActive(false);
        // Passes any race, because ShowCreateChracterSelect would hide the selection for None.
        FadeInOutFuntionExcute(ShowCreateChracterSelect, eLobbyCharacterId.Rivaduve, fadeOut: false);
        BGMManager.Instance.PlayBGM();
    }
}
