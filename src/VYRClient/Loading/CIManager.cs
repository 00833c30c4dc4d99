using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>Shows the companies' logos and the age rating, then opens the loading scene.</summary>
public class CIManager : Component
{
    public const string SceneName = "00Logo";

    const float FirstWait = 0.5f, MarkSeconds = 3;

    /// <summary>An optional opening film. Only the Korean App Store and ONE store editions play it.</summary>
    public MediaPlayer? _video;
    public Camera? _cam;

    public SceneObject? _daxor, _tx9, _operator, _velloro;

    /// <summary>Age rating marks. Despite their names, the "age12" pair is for a rating of 15.</summary>
    public SceneObject? _simi1, _simi2, _simi1_age12, _simi2_age12;

    public bool IsKorea() => GameConfig.IsKorea;
    [PublicAPI] public bool IsTaiwan() => GameConfig.IsTaiwan;
    [PublicAPI] public bool IsPlaystore() => GameConfig.IsPlaystore;
    public bool IsAppstore() => GameConfig.IsAppstore;
    public bool IsOnestore() => GameConfig.IsOnestore;
    public bool IsAge15() => GameConfig.IsAge15;
    [PublicAPI] public bool IsAge18() => GameConfig.IsAge18;

    bool HasVideo => IsAppstore() || IsOnestore();

    protected override void OnWake()
    {
        // Hides these logos and age rating marks until they fade in.
        foreach (var shown in new[] { _daxor, _tx9, _simi1, _simi2, _simi1_age12, _simi2_age12 })
        {
            if (shown == null)
                continue;
            if (shown.GetComponent<Widget>() is { } image)
                image.Color = Color.White with { A = 0 };
            shown.SetActive(false);
        }
        // Hides the video until CoVideo plays it.
        if (HasVideo)
            EndVideo();
    }

    protected override void OnStart() => StartCoroutine(IsKorea() ? CoKorea() : CoTaiwan());

    IEnumerator CoKorea()
    {
        const float fade = 0.5f, hold = 1;
        if (HasVideo && _video != null)
            yield return CoVideo(_video);
        yield return Waiters.Seconds(FirstWait);
        yield return CoLogo(_daxor, fade, hold);
        yield return CoLogo(_tx9, fade, hold);
        if (!IsAppstore())
            // Shows the age rating. Despite their names, the "age12" marks belong to the age rating of 15.
            yield return IsAge15() ? CoMarks(_simi1_age12, _simi2_age12, fade) : CoMarks(_simi1, _simi2, fade);
        OpenLoadingScene();
    }

    IEnumerator CoTaiwan()
    {
        const float fade = 0.4f, hold = 0.75f;
        yield return Waiters.Seconds(FirstWait);
        yield return CoLogo(_operator, fade, hold);
        yield return CoLogo(_velloro, fade, hold);
        yield return CoLogo(_tx9, fade, hold);
        OpenLoadingScene();
    }

    IEnumerator CoVideo(MediaPlayer video)
    {
        video.Object.SetActive(true);
        if (!video.IsPlaying)
            video.Play();
        yield return new WaitSeconds(video.Length);
        // Waits for the rest of a video that started late.
        while (video.IsPlaying)
            yield return null;
        EndVideo();
    }

    void EndVideo()
    {
        if (_video != null)
            _video.Object.SetActive(false);
        if (_cam != null)
            _cam.Background = Color.Black; // behind the logos
    }

    /// <summary>Fades in two age rating marks together, then fades out both.</summary>
    IEnumerator CoMarks(SceneObject? first, SceneObject? second, float fade)
    {
        SetActive(true);
        StartCoroutine(CoFadeIn(fade, first));
        yield return CoFadeIn(fade, second);
        yield return Waiters.Seconds(MarkSeconds);
        StartCoroutine(CoFadeOut(fade, first));
        yield return CoFadeOut(fade, second);
        SetActive(false);

        void SetActive(bool on)
        {
            if (first != null)
                first.SetActive(on);
            if (second != null)
                second.SetActive(on);
        }
    }

    static IEnumerator CoLogo(SceneObject? logo, float fade, float hold)
    {
        if (logo == null)
            yield break;
        logo.SetActive(true);
        yield return CoFadeIn(fade, logo);
        yield return new WaitSeconds(hold);
        yield return CoFadeOut(fade, logo);
        logo.SetActive(false);
        yield return null;
    }

    static IEnumerator CoFadeIn(float time, SceneObject? target)
    {
        var image = target == null ? null : target.GetComponent<Widget>();
        if (image == null)
            yield break;
        image.Color = image.Color with { A = 0 };
        while (image.Color.A < 1)
        {
            yield return null;
            image.Color = image.Color with { A = image.Color.A + Clock.Delta / time };
        }
    }

    static IEnumerator CoFadeOut(float time, SceneObject? target)
    {
        var image = target == null ? null : target.GetComponent<Widget>();
        if (image == null)
            yield break;
        image.Color = image.Color with { A = 1 };
        while (image.Color.A > 0)
        {
            yield return null;
            image.Color = image.Color with { A = image.Color.A - Clock.Delta / time };
        }
    }

    static void OpenLoadingScene() => Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
}
