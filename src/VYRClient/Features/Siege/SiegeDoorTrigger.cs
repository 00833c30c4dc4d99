using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Shows the crown's holder why he cannot pass the door.</summary>
public class SiegeDoorTrigger : Component, ITriggerEvents
{
    static readonly Vector3 Doorway = new(10, 20, 5);

    int _castleId;
    Action? _onCallback;
    BoxCollider? _volume;

    /// <summary>Collider on the player, which sets off the trigger in the doorway.</summary>
    SphereCollider? _probe;

    /// <summary>Fills the doorway with a trigger, and gives the player the collider that sets it off.</summary>
    public void RegistSiegeTrigger()
    {
        _castleId = SiegeManager.instance.GetCurrentCastleId();
        // SetDoorTrigger sets _onCallback to the method that shows a message to the crown's holder.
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

    /// <summary>Removes the colliders from the player and from the pooled door effect.</summary>
    protected override void OnDestroyed()
    {
        Destroy(_volume);
        if (_probe != null)
            Destroy(_probe.Object);
    }
}
