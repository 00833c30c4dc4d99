using Engine;

namespace VYRClient;

/// <summary>What a developer's marker tells of its character.</summary>
public partial class DebugStateComponent : Component
{
    public bool bZidShow;
    public bool bCharacterInfo;
    public bool bStatusEffect;
}
