using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Level of each learned skill.</summary>
    public Dictionary<int, short> Skills { get; set; } = [];

    /// <summary>Id of the skill in each slot.</summary>
    public Dictionary<eSkillSlot, int> SkillSlots { get; set; } = [];

    /// <summary>Seconds left of each status effect that outlasts the zone, by effect id. Negative if the effect never ends.</summary>
    public Dictionary<int, float> StatusEffects { get; set; } = [];

    /// <summary>When each slot can be used again, in seconds of the servers' clock.</summary>
    internal Dictionary<eSkillSlot, double> SkillSlotCooldowns { get; } = [];
}
