using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Views change behind a black screen. The first visit of an account begins with a film.</summary>
public partial class LobbyManagerCreate
{
    const string IntroVideo = "lobby_intro.mp4";

    Coroutine? coroutineFadeInOut;
    Color backplaneColor = Color.Black;

    /// <summary>Covers the screen. Without it nothing fades.</summary>
    public Sprite? uiFadePlane;

    /// <summary>Milliseconds of one way.</summary>
    public int fadeinoutframe = 20;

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
            uiFadePlane.Enabled = true;
        }
        callback(characterId);
        yield return FadeIn();
        uiFadePlane.Object.SetActive(false);
    }

    IEnumerator FadeOut() => Fade(static share => share);

    IEnumerator FadeIn()
    {
        yield return Fade(static share => 1 - share);
        if (uiFadePlane != null)
            uiFadePlane.Enabled = false;
    }

    IEnumerator Fade(Func<float, float> alpha)
    {
        if (uiFadePlane == null)
            yield break;
        var start = Clock.RealTime;
        uiFadePlane.Enabled = true;
        while (true)
        {
            var elapsed = (Clock.RealTime - start) * 1000;
            if (elapsed >= fadeinoutframe)
                yield break;
            backplaneColor = Color.Black with { A = alpha((float)elapsed / fadeinoutframe) };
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
        player.Init(OnPlayVideoEnd, OnPlayVideoEnd, OnReadyToPlay);
        player.Prepre(MediaPlayer.FileLocation.AbsolutePathOrURL, "file://" + GameManager.externalDataPath + IntroVideo);
    }

    void OnReadyToPlay(MediaPlayer player) => StartCoroutine(PlayWhenSeen(player));

    /// <summary>The loading screen would cover the beginning.</summary>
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
        FadeInOutFuntionExcute(ShowCreateChracterSelect, eLobbyCharacterId.Rivaduve, false);
        BGMManager.Instance.PlayBGM();
    }
}
