/*
 * Plays a list of sprite names by writing them to the Sprite on the same object. NamePrefix fills
 * the list, and enabling the component restarts playback. EachFrame then adds up the elapsed time
 * while playing and derives the frame from it.
 */
namespace Engine;

/// <summary>Shows all sprites whose names begin with <see cref="NamePrefix"/> one after another on the sprite of its object.</summary>
public sealed class SpriteAnimation : Component, IEachFrame
{
    List<string> _frames = [];
    Sprite? _sprite;
    float _time;

    public string NamePrefix
    {
        get;
        set
        {
            field = value;
            _frames = UISkin.SpritesFrom(value);
        }
    } = "";

    public float FramesPerSecond { get; set; } = 30;
    public bool Loops { get; set; } = true;
    public bool IsPlaying { get; private set; }

    /// <summary>
    /// Goes on from the time kept by Pause; ResetToBeginning starts over.
    /// </summary>
    public void Play() => IsPlaying = true;
    public void Pause() => IsPlaying = false;

    public void ResetToBeginning()
    {
        _time = 0;
        IsPlaying = true;
        Show(0);
    }

    protected override void OnEnabled() => ResetToBeginning();

    void IEachFrame.EachFrame()
    {
        if (!IsPlaying || _frames.Count == 0 || FramesPerSecond <= 0)
            return;
        _time += Clock.Delta;
        var frame = (int)(_time * FramesPerSecond);
        if (frame >= _frames.Count && !Loops)
        {
            // Without looping, playback stops and the last frame stays visible.
            IsPlaying = false;
            frame = _frames.Count - 1;
        }
        // At 30 frames per second, 0.5 seconds give frame 15, which in a loop of 10 sprites shows
        // index 5.
        Show(frame % _frames.Count);
    }

    void Show(int frame)
    {
        if (_sprite == null)
            _sprite = GetComponent<Sprite>();
        // ResetToBeginning asks for frame 0 even when the list is empty.
        if (_sprite != null && frame < _frames.Count)
            _sprite.SpriteName = _frames[frame];
    }
}
