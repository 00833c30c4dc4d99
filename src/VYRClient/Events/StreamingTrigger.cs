namespace VYRClient;

/// <summary>Tells when the world around the player is being loaded.</summary>
public partial class StreamingTrigger
{
    public delegate void StreamingOnOffDelegate(bool isOn, bool isFast);

    public event StreamingOnOffDelegate? onStreamingOnOffEvent;

    public void OnStreamingOnOff(bool isOn, bool isFast) => onStreamingOnOffEvent?.Invoke(isOn, isFast);
}
