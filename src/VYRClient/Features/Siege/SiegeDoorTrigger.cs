using Engine;

namespace VYRClient;

/// <summary>Tells the holder of the crown why the door does not let him through.</summary>
public class SiegeDoorTrigger : Component, ITriggerEvents
{
    const float ProbeRadius = 0.5f;

    int _castleId;
    Action? _onCallback;

    /// <summary>A trigger only feels probes, and the hero needs one only while this stands.</summary>
    SphereCollider? _probe;

    public void RegistSiegeTrigger()
    {
        _castleId = SiegeManager.instance.GetCurrentCastleId();
        SiegeManager.instance.GetSiegeInfo(_castleId)?.SetDoorTrigger(ref _onCallback);
        if (_probe != null || ZonePlayer.OwnCharacter is var hero && hero == null)
            return;
        var feeler = new SceneObject("DoorProbe", hero.Object);
        _probe = feeler.AddComponent<SphereCollider>();
        (_probe.IsProbe, _probe.radius) = (true, ProbeRadius);
    }

    public void OnTriggerEntered(Collider probe) => _onCallback?.Invoke();

    public void OnTriggerLeft(Collider probe) { }

    protected override void OnDestroyed()
    {
        if (_probe != null)
            Destroy(_probe.Object);
    }
}
