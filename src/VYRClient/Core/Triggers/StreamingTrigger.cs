using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onStreamingOnOffEvent"/> when the <see cref="StreamingManager"/> begins and ends loading or unloading scene cells.</summary>
public class StreamingTrigger : LastingTrigger
{
    public delegate void StreamingOnOffDelegate(bool isOn, bool isFast);

    public event StreamingOnOffDelegate? onStreamingOnOffEvent;

    public override eTriggerType GetTriggerType() => eTriggerType.Streaming;
    public override void StartTrigger() => Manager.onStreamingOnOffListener += OnStreamingOnOff;
    public override void StopTrigger() => Manager.onStreamingOnOffListener -= OnStreamingOnOff;

    void OnStreamingOnOff(bool isOn, bool isFast) => onStreamingOnOffEvent?.Invoke(isOn, isFast);
}
