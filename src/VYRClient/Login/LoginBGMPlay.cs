using Engine;

namespace VYRClient;

/// <summary>Starts the music of the login scene in the builds that <see cref="serviceType"/> lists.</summary>
public class LoginBGMPlay : Component
{
    /// <summary>Service types of the builds that play the music.</summary>
    public eServiceType serviceType = eServiceType.QuillMark3 | eServiceType.Daxor | eServiceType.Orchavel;
    public List<int> BGMList = [];

    protected override void OnEnabled()
    {
        if ((GameManager.serviceType & serviceType) != 0)
            PlayBGM();
    }

    void PlayBGM() => BGMManager.Instance.ReserveTrack(BGMList, BGMPriority.Event, playNextBGM: true, BGMPlayOrder.RandomStart);
}
