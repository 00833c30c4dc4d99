/*
 * Loads the titles into a map by id, and ConnectCommon then gives each one its status effect. Read
 * must run first, because the linking walks the map that it fills and does nothing while that is
 * null.
 */
namespace VYRShareLib;

[TableRecord]
public partial class LoaderTitle : BaseLoader
{
    [Index(0)] public virtual Dictionary<byte, TitleData>? _titleDataDic { get; set; }

    public override void Read(string dataFilePath) =>
        _titleDataDic = GetDataMap(dataFilePath + "/GameData/TitleData.json", "TitleData", (TitleData row) => row.id);

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        foreach (var title in _titleDataDic?.Values ?? Enumerable.Empty<TitleData>())
        {
            // A title with an unknown effect id is reported but stays in the map without a
            // statusEffect, so users of a title must allow for null.
            if (GetStatusEffect_inner(title.statusEffectId) is { } effect)
                title.SetStatusEffect(effect);
            else
                AddErrorMessage("Title.json", $"id ({title.id})    : statusEffectId{title.statusEffectId} is invalid");
        }
    }

    public TitleData? GetTitleData(byte id) => _titleDataDic?.GetValueOrDefault(id);
}
