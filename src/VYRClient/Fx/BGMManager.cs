namespace VYRClient;

/// <summary>Chooses the music.</summary>
public partial class BGMManager : SingletonComponentDontDestroy<BGMManager>
{
    /// <summary>Forgets what was to be played.</summary>
    public void ClearTracksAll(bool stopBGM) { }
}
