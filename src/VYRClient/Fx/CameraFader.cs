using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Covers the whole screen with a colour or an image, and fades this cover in and out.</summary>
public class CameraFader : Component, IGuiPass
{
    /// <summary>Opacity of a loading image below which clicks reach the game behind it, because the player can see it.</summary>
    public const float AlphaToClickThrough = 0.5f;

    const string DefaultFaderObjName = "_DefaultCameraFader", TeleportFaderObjName = "ui/loadimg/_TeleportCameraFader";
    const float TextSeconds = 1, SpriteSeconds = 0.5f, TextSize = 40, SpriteScreenWidth = 1920;

    static readonly string[] _progressTextList = [".", ". .", ". . ."];
    static CameraFader? _current, _teleportFader;

    /// <summary>Opacity of the cover, 0 to 1.</summary>
    public float alpha;

    /// <summary>Image that covers the screen; null to cover it with plain <see cref="textureColor"/>.</summary>
    public Texture? _texture;
    public Color textureColor = Color.Black;
    public string _localizeTexturePath = "";
    public bool _fixTextureRateByScreenHeight, _isShowTextureBG;
    public Texture? _textureBGTexture;
    public Color _textureBGColor = Color.Black;
    public Texture[] _progressSprites = [];
    public Vector2 _spriteSize = new(64);

    /// <summary>Widget that blocks all touches while a fade runs. <see cref="FadeIn"/> hides it below <see cref="AlphaToClickThrough"/>.</summary>
    public Widget? _touchBlockRect;

    Action? _onFadeStart, _onEndWaitTick;
    Coroutine? _coUpdateWaitTick, _coFadeProcess;
    int _waitTick, _progressTextIndex, _progressSpriteIndex;
    float _progressTextTimer, _progressSpriteTimer;
    bool _isShowProgressText, _isShowProgressSprite;

    /// <summary>The default fader, for example for cutscenes. Destroyed with its scene.</summary>
    public static CameraFader current
    {
        get
        {
            _current = GetOrCreateCameraFader(_current, DefaultFaderObjName);
            return _current;
        }
    }

    /// <summary>Fader for revivals and teleports within a zone. Locks the player's controls until the fade begins.</summary>
    public static CameraFader teleportFader
    {
        get
        {
            if (_teleportFader == null)
                _teleportFader = MakeTeleportFader();
            return _teleportFader;
        }
    }

    public static CameraFader GetOrCreateCameraFader(CameraFader? fader, string objectName)
    {
        if (fader != null)
            return fader;
        var found = Scenes.FindObject(objectName);
        return (found != null ? found : new SceneObject(objectName)).GetOrAdd<CameraFader>();
    }

    /// <summary>Waits for <paramref name="waitTick"/> frames, then fades the cover out, so that the game is visible again.</summary>
    public void FadeIn(float time, int waitTick, bool isShowProgressText, bool isShowProgressSprite)
    {
        Begin(CoFade(from: 1, to: 0, time), waitTick);
        _isShowProgressText = isShowProgressText;
        _isShowProgressSprite = isShowProgressSprite;
    }

    /// <summary>Fades the cover in, until it hides the screen.</summary>
    public void FadeOut(float time, Color color, int waitTick)
    {
        textureColor = color;
        Begin(CoFade(from: 0, to: 1, time), waitTick);
    }

    public void FadeColor(float time, Color color, int waitTick) => Begin(CoFadeColor(textureColor, color, time), waitTick);

    /// <summary>Covers the screen at once.</summary>
    public void SetFadeOut() => ShowWithoutFade(1);
    /// <summary>Uncovers the screen at once.</summary>
    public void ClearFadeOut() => ShowWithoutFade(0);
    [PublicAPI] public void SetWaitTick(int frames) => _waitTick = frames;
    [PublicAPI] public void SetTexture(Texture? texture) => _texture = texture;

    public void Reset()
    {
        _waitTick = _progressTextIndex = _progressSpriteIndex = 0;
        _progressTextTimer = _progressSpriteTimer = 0;
        _isShowProgressText = _isShowProgressSprite = false;
    }

    public void StopAllCoroutinesAndSetNull()
    {
        StopAllCoroutines();
        _coUpdateWaitTick = _coFadeProcess = null;
    }

    protected override void OnStart()
    {
        if (_localizeTexturePath.Length == 0)
            return;
        var path = GameConfig.IsTaiwan ? _localizeTexturePath.Replace(".png", "_TW.png") : _localizeTexturePath;
        _texture = ResourceManager.GetAsset<Texture>(path);
    }

    /// <summary>Destroys the widget that blocks touches, because it would outlive the scene.</summary>
    protected override void OnDestroyed()
    {
        if (_touchBlockRect != null)
            Destroy(_touchBlockRect.Object);
    }

    static CameraFader MakeTeleportFader()
    {
        var fader = ResourceManager.GetAsset<Template>(TeleportFaderObjName)!.Instantiate().GetComponent<CameraFader>()!;
        fader._onFadeStart = static () => ZonePlayer.SetControlLock(true);
        fader._onEndWaitTick = static () => ZonePlayer.SetControlLock(false);
        fader.TryCloseTouchBlockRect();
        // The template contains _touchBlockRect.
        fader._touchBlockRect!.Transform.SetParent(UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Lock)!.Transform, keepWorld: false);
        return fader;
    }

    void Begin(IEnumerator fade, int waitTick)
    {
        Reset();
        _waitTick = Math.Max(waitTick, 0);
        TryStartUpdateWaitTick();
        TryStartTouchBlockRect();
        TryStartFadeProcess(fade);
    }

    bool IsWaiting => _coUpdateWaitTick is { IsDone: false };

    void ShowWithoutFade(float opacity)
    {
        var wasWaiting = IsWaiting;
        Reset();
        alpha = opacity;
        StopAllCoroutinesAndSetNull();
        TryCloseTouchBlockRect();
        // Calls _onEndWaitTick here, because CoUpdateWaitTick was stopped before it could do so.
        if (wasWaiting)
            _onEndWaitTick?.Invoke();
    }

    void TryStartUpdateWaitTick()
    {
        StopCoroutine(_coUpdateWaitTick);
        _coUpdateWaitTick = _waitTick > 0 ? StartCoroutine(CoUpdateWaitTick()) : null;
    }

    void TryStartFadeProcess(IEnumerator fade)
    {
        StopCoroutine(_coFadeProcess);
        _coFadeProcess = StartCoroutine(fade);
        _onFadeStart?.Invoke();
    }

    void TryStartTouchBlockRect() => SetTouchBlock(true);
    void TryCloseTouchBlockRect() => SetTouchBlock(false);

    void SetTouchBlock(bool isOn)
    {
        if (_touchBlockRect != null)
            _touchBlockRect.Object.SetActive(isOn);
    }

    IEnumerator CoUpdateWaitTick()
    {
        while (_waitTick > 0)
        {
            yield return null;
            _waitTick = Math.Max(_waitTick - 1, 0);
        }
        _onEndWaitTick?.Invoke();
    }

    IEnumerator CoFade(float from, float to, float time)
    {
        alpha = from;
        return CoBlend(time, progress =>
        {
            alpha = float.Lerp(from, to, progress);
            if (to < from && alpha < AlphaToClickThrough)
                TryCloseTouchBlockRect();
        });
    }

    IEnumerator CoFadeColor(Color prevColor, Color nextColor, float time) => CoBlend(time, progress => textureColor = Color.Lerp(prevColor, nextColor, progress));

    IEnumerator CoBlend(float time, Action<float> show)
    {
        // Waits until CoUpdateWaitTick has counted _waitTick down to 0.
        while (_waitTick > 0)
            yield return null;
        for (float elapsed = 0; elapsed < time; elapsed += Clock.Delta)
        {
            show(elapsed / time);
            yield return null;
        }
        show(1);
        TryCloseTouchBlockRect();
    }

    void IGuiPass.DrawGui()
    {
        if (alpha <= 0)
            return;
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        if (_isShowTextureBG)
            DrawCover(screen, _textureBGTexture, _textureBGColor, opacity: 1);
        var area = _fixTextureRateByScreenHeight && _texture != null ? CoveringArea(screen, _texture) : screen;
        DrawCover(area, _texture, textureColor, alpha);
        // Draws the progress during the wait, so that the game does not seem frozen.
        if (_waitTick > 0)
            DrawProgress(screen);
    }

    void DrawProgress(Rect screen)
    {
        if (_isShowProgressText)
            Gui.Label(screen, Cycle(_progressTextList, ref _progressTextIndex, ref _progressTextTimer, TextSeconds), Color.White, TextSize);
        if (!_isShowProgressSprite || _progressSprites.Length == 0)
            return;
        var size = _spriteSize * screen.Width / SpriteScreenWidth;
        var corner = screen.Center - size / 2;
        var sprite = Cycle(_progressSprites, ref _progressSpriteIndex, ref _progressSpriteTimer, SpriteSeconds);
        Gui.Picture(new Rect(corner.X, corner.Y, size.X, size.Y), sprite, Color.White);
    }

    /// <summary>Returns the smallest area that covers the screen in the image's aspect ratio.</summary>
    static Rect CoveringArea(Rect screen, Texture picture)
    {
        var scale = Math.Max(screen.Width / picture.Width, screen.Height / picture.Height);
        var width = picture.Width * scale;
        var height = picture.Height * scale;
        return new Rect((screen.Width - width) / 2, (screen.Height - height) / 2, width, height);
    }

    static void DrawCover(Rect area, Texture? picture, Color plain, float opacity)
    {
        if (picture != null)
            Gui.Picture(area, picture, Color.White with { A = opacity });
        else
            Gui.Fill(area, plain with { A = opacity });
    }

    static T Cycle<T>(T[] items, ref int index, ref float since, float seconds)
    {
        if (since == 0)
            since = Clock.Time;
        if (Clock.Time - since > seconds)
        {
            index = (index + 1) % items.Length;
            since = Clock.Time;
        }
        return items[index];
    }
}
