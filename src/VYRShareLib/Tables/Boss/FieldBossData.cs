namespace VYRShareLib;

/// <summary>A field boss. Table files hold only its <see cref="characterId"/>.</summary>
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
