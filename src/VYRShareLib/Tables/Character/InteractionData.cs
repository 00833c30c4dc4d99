namespace VYRShareLib;

/// <summary>Interaction of players with a monster, NPC or field object.</summary>
[TableRecord]
public partial class InteractionData
{
    [Index(1)] public virtual bool isNotPickable { get; set; }
    [Index(2)] public virtual string? behaviour { get; set; } // file of the character's behaviour tree, under Data/Event/
    [Index(3)] public virtual byte interactionDist { get; set; } // in metres, 0 for the default of 2
    [Index(4), RefersTo("ZoneSettingData.zoneId")] public virtual int[]? enterZone { get; set; } // zones that players enter through the character
    [Index(5)] public virtual short doorId { get; set; } // number of the door's gate in the navmesh, 1 to 63
    [Index(6)] public virtual byte doorState { get; set; } // above 0 the door is open at first
    [Index(7)] public virtual float interactionTime { get; set; } // seconds that collecting takes
    [Index(8)] public virtual int talkId { get; set; }
    [Index(9), RefersTo("EffectData.id")] public virtual int indicatorEffectID { get; set; } // marker above the character, instead of the one in NPCIndicatorInfo
    [Index(10)] public virtual string? mapIconSprite { get; set; }
    [Index(11)] public virtual string? radarIcon { get; set; }
    [Index(12), TextKey] public virtual string? DialogueKEY { get; set; } // the character's idle talk
    [Index(13), TextKey] public virtual string? npcdescription { get; set; } // the character's title
    [Index(14)] public virtual string? IconSprite { get; set; }
}
