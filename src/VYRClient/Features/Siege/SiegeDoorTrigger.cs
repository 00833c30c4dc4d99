using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Tells the holder of the crown why the door does not let him through.</summary>
public class SiegeDoorTrigger : Component, ITriggerEvents
{
    static readonly Vector3 Doorway = new(10, 20, 5);

    int _castleId;
    Action? _onCallback;
    BoxCollider? _volume;

    /// <summary>A trigger only feels probes, and the hero needs one only while this stands.</summary>
    SphereCollider? _probe;

    public void RegistSiegeTrigger()
    {
        _castleId = SiegeManager.instance.GetCurrentCastleId();
        SiegeManager.instance.GetSiegeInfo(_castleId)?.SetDoorTrigger(ref _onCallback);
        if (_volume != null || ZonePlayer.OwnCharacter is not { } hero)
            return;
        _volume = Object.AddComponent<BoxCollider>();
        _volume.IsTrigger = true;
        _volume.size = Doorway;
        _probe = new SceneObject("DoorProbe", hero.Object).AddComponent<SphereCollider>();
        _probe.FiresTriggers = true;
    }

    public void OnTriggerEntered(Collider probe) => _onCallback?.Invoke();

    public void OnTriggerLeft(Collider probe) { }

    /// <summary>The effect's object is used again.</summary>
    protected override void OnDestroyed()
    {
        Destroy(_volume);
        if (_probe != null)
            Destroy(_probe.Object);
    }
}
