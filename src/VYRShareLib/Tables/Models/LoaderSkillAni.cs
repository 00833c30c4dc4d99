/*
 * Keeps the skill animations by id, filled from the clip table of SkillAniData.json. The map holds
 * the common base type, and the typed getters cast what GetSkillAniData finds, so a wrong kind
 * gives null just as a missing id does. The editor method reads the rows again into a map of its
 * own and leaves the loader's map alone.
 */
namespace VYRShareLib;

/// <summary>The animations of skills. Sources contain only clips, no chains.</summary>
[TableRecord]
public partial class LoaderSkillAni : BaseLoader
{
    const string File = "SkillAniData.json", Table = "SkillClipData";

    [Index(0)] public virtual Dictionary<int, ISkillAniData>? _skillAniDataDict { get; set; }

    public override void Read(string dataFilePath) => InserSkillAniData(GetDataObjects<SkillClipData>(dataFilePath + "/GameData/" + File, Table));

    void InserSkillAniData(IEnumerable<SkillClipData> rows)
    {
        _skillAniDataDict = [];
        foreach (var row in rows)
        {
            // The first row with an id is kept; later ones are reported and dropped.
            if (!_skillAniDataDict.TryAdd(row.id, row))
                AddErrorMessage("SkilAniData.json", $"id ({row.id})    : Duplicate Keys");
        }
    }

    public ISkillAniData? GetSkillAniData(int id)
    {
        var row = _skillAniDataDict?.GetValueOrDefault(id);
        if (row == null)
            VYRLog.Debug($"GetSkillAniData : not found data{id}");
        return row;
    }

    public SkillClipData? GetSkillClipData(int id)
    {
        // The cast gives null for an unknown id and also for a chain. An unknown id is logged
        // twice, as Debug by GetSkillAniData and as Error here.
        var clip = GetSkillAniData(id) as SkillClipData;
        // The message says that the animation table lacks this value.
        if (clip == null)
            VYRLog.Error($"<애니메이션 테이블에 존재 하지 않는 값> SkillAniData ID :{id}");
        return clip;
    }

    /// <summary>
    /// Gives null without an error entry if the id belongs to a clip.
    /// </summary>
    [PublicAPI] public SkillChainData? GetSkillChainData(int id) => GetSkillAniData(id) as SkillChainData;

    /// <summary>Returns the clips by their id as text.</summary>
    [PublicAPI]
    public Dictionary<string, SkillClipData> LoadDatasFromJsonForEditor()
    {
        var clips = new Dictionary<string, SkillClipData>();
        foreach (var row in EditorLoader.ReadRows<SkillClipData>(File, Table))
        {
            if (!clips.TryAdd($"{row.id}", row))
                VYRLog.Error($"alreay exist sameID:{row.id} skillClipData. skip loadedData");
        }
        return clips;
    }
}
