namespace VYRClient;

/// <summary>Chooses the music.</summary>
public partial class BGMManager : SingletonComponentDontDestroy<BGMManager>
{
    readonly int[][] _tracks = [.. Enumerable.Repeat(Array.Empty<int>(), (int)BGMPriority.MAX)];
    uint _playing;

    /// <summary>Sets the music of a priority, and plays it unless a higher one has some.</summary>
    public void ReserveTrack(int[] tracks, BGMPriority priority, bool isPlayNext, BGMPlayOrder order)
    {
        _tracks[(int)priority] = tracks;
        if (isPlayNext || _playing == 0)
            PlayBGM();
    }

    public void PlayBGM()
    {
        StopBGM();
        var highest = Array.FindLast(_tracks, tracks => tracks.Length > 0);
        if (highest is not null)
            _playing = EffectManager.PlayEffect(highest[0]);
    }

    public void StopBGM()
    {
        if (_playing != 0)
            EffectManager.StopEffect(_playing);
        _playing = 0;
    }

    /// <summary>Forgets what was to be played.</summary>
    public void ClearTracksAll(bool stopBGM)
    {
        Array.Fill(_tracks, []);
        if (stopBGM)
            StopBGM();
    }
}
