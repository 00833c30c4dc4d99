using VYRShareLib;
using Engine;

namespace VYRClient;

/// <summary>What a character does that no player leads.</summary>
public partial class ZoneCharacterBehavior : Component
{
    /// <summary>Forgets the spare parts of every behaviour that the last zone has used.</summary>
    public static void ClearBehaviorObjectPool() { }

    public ZoneCharacterControl zoneCharControl { get; private set; } = null!; // TODO(Zone)
    public void Init(ZoneCharacterControl zcc) => zoneCharControl = zcc; // TODO(Zone)
    public void SetObjectState(eObjectActionType state) { } // TODO(Zone)
    public void OnObjectActionRefused() { } // TODO(Zone)
}
