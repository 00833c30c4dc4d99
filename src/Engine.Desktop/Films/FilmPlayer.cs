namespace Engine.Desktop;

/// <summary>Plays a film file. While the decoder lags behind, the film's time and sound stop; where tests step the clock, the frame waits.</summary>
public sealed class FilmPlayer : MediaPlayer, IEachFrame
{
    FilmDecoder? _decoder;
    FilmDecoder.Header? _header;
    AudioSource? _sound;
    Texture? _frame;
    string _path = "";
    double _time;
    int _shown;
    bool _isPlaying;

    public override Texture? Frame => _shown > 0 ? _frame : null;
    public override string Subtitle => "";
    public override bool IsPlaying => _isPlaying;
    public override float Length => _header?.Length ?? 0;

    public static MediaPlayer Open(SceneObject screen, string path)
    {
        var player = screen.AddComponent<FilmPlayer>();
        player._path = path;
        player._decoder = new FilmDecoder(path);
        return player;
    }

    public override void Play() => _isPlaying = _decoder is not null;

    public override void Stop()
    {
        _isPlaying = false;
        if (_sound != null)
            _sound.Pause();
    }

    public override void CloseVideo() => End(EventType.Closing);

    public void EachFrame()
    {
        if (_decoder is null)
            return;
        if (_header is null)
            Prepare(_decoder);
        else if (_isPlaying)
            Advance(_decoder, _header, _frame!);
    }

    protected override void OnDestroyed() => End(EventType.Closing);
    protected override void OnQuit() => Release();

    void Prepare(FilmDecoder decoder)
    {
        if (!HasPictureOrEnd(decoder))
            return;
        if (!decoder.Opening.IsCompletedSuccessfully)
        {
            Fail(decoder);
            return;
        }
        _header = decoder.Opening.Result;
        _frame = new Texture(_path, _header.Width, _header.Height, new byte[_header.Width * _header.Height * 4]) { IsPremultiplied = true };
        if (_header.Sound is { } sound)
        {
            _sound = Object.AddComponent<AudioSource>();
            _sound.Clip = new AudioClip(_path, sound);
        }
        Tell(EventType.ReadyToPlay);
    }

    void Advance(FilmDecoder decoder, FilmDecoder.Header header, Texture frame)
    {
        if (_sound != null)
        {
            _sound.Volume = Volume;
            // The highest priority: the film keeps its sound when too many play at once.
            _sound.Priority = 0;
            if (_sound.Starts == 0)
                _sound.Play();
        }
        var due = _time + Clock.RealDelta;
        while (_shown <= due * header.Rate)
        {
            if (!HasPictureOrEnd(decoder))
            {
                // The decoder is late: the film waits, and so does the sound once it is 0.1 seconds ahead.
                _time = _shown / header.Rate;
                if (_sound != null && _sound.Time > _time + 0.1)
                    _sound.Pause();
                return;
            }
            if (!decoder.Pictures.TryRead(out var picture))
            {
                if (decoder.Problem is null)
                    End(EventType.FinishedPlaying);
                else
                    Fail(decoder);
                return;
            }
            picture.CopyTo(frame.Pixels, 0);
            frame.Changed();
            decoder.GiveBack(picture);
            _shown++;
        }
        _time = due;
        if (_sound != null && _sound.Time <= _time)
            _sound.Resume();
    }

    /// <summary>Whether a picture is decoded, or none will follow. With a stepped clock it waits until then.</summary>
    static bool HasPictureOrEnd(FilmDecoder decoder)
    {
        if (!Clock.IsStepped)
            return decoder.Pictures.Count > 0 || decoder.Pictures.Completion.IsCompleted;
        // Waits for the next picture or the end of the film. Does not test Completion, which may report the end some frames later.
        decoder.Pictures.WaitToReadAsync().AsTask().Wait();
        return true;
    }

    void Fail(FilmDecoder decoder)
    {
        Log.Warning($"The film {_path} cannot be played: {decoder.Problem}");
        End(EventType.Error);
    }

    void End(EventType how)
    {
        if (_decoder is null)
            return;
        Release();
        Tell(how);
    }

    void Release()
    {
        _decoder?.Dispose();
        _decoder = null;
        _isPlaying = false;
        if (_sound != null)
            _sound.Stop();
    }
}
