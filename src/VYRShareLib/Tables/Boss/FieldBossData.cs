namespace VYRShareLib;

/// <summary>A boss of the open fields. Table files know only who is one.</summary>
[TableRecord]
public class FieldBossData
{
    [Index(0), RefersTo("BaseData.characterId")] public virtual int characterId { get; set; }

    public virtual int spawnZoneId { get; set; }
    public virtual int spawnAreaId { get; set; }
    public virtual float[]? spawnPos { get; set; }
    public virtual int spawnerId { get; set; }
    public virtual string? imgPath { get; set; }
}
