using Engine;

namespace VYRClient;

/// <summary>Starts the music of the login scene when the component is enabled.</summary>
public class LoginBGMPlay : Component
{
    /// <summary>The operators whose builds play the music.</summary>
    public eServiceType serviceType = eServiceType.QuillMark3 | eServiceType.Daxor | eServiceType.Orchavel;
    public List<int> BGMList = [];

    protected override void OnEnabled()
    {
        if ((GameManager.serviceType & serviceType) != 0)
            PlayBGM();
    }

    void PlayBGM() => BGMManager.Instance.ReserveTrack(BGMList, BGMPriority.Event, playNextBGM: true, BGMPlayOrder.RandomStart);
}
