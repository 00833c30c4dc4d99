namespace VYRShareLib;

/// <summary>Every effect of the game. Characters, skills, items and windows name them by id.</summary>
[TableRecord]
public partial class LoaderEffect : BaseLoader
{
    public const string EffectDataJsonFileNameWithExt = "EffectData.json";
    public const string EffectCameraDataJsonFileNameWithExt = "EffectData_Camera.json";
    public const string EffectSoundDataJsonFileNameWithExt = "EffectData_Sound.json";
    public const string DataFileBasePathForEditor = "Assets/ResourceBundles/Data/Table/GameData/";
    public const string JsonDataKeyEffectAnimation = "EffectAnimation";

    [Index(0)] public virtual Dictionary<int, EffectData>? _effectDataDict { get; set; }

    public override byte LoaderPriority => 0;

    public EffectData? GetEffect(int id) => id == 0 ? null : _effectDataDict?.GetValueOrDefault(id);
    public Dictionary<int, EffectData>? GetEffectDataDict() => _effectDataDict;

    /// <summary>Restores the members that table files do not store.</summary>
    public override void OnConnectComplete()
    {
        base.OnConnectComplete();
        foreach (var row in _effectDataDict?.Values ?? Enumerable.Empty<EffectData>())
            row.EngineConvert();
        Connect(); // links the rows to each other
    }

    /// <summary>Links the rows to each other. May run again on rows that are already linked.</summary>
    void Connect()
    {
        if (_effectDataDict is not { } rows)
            return;
        foreach (var row in rows.Values)
        {
            if (GetEffect(row.lowQuality) is { } low)
                row.SetQualityEffectData(EffectData.QualityID.Low, low);
            if (GetEffect(row.highQuality) is { } high)
                row.SetQualityEffectData(EffectData.QualityID.High, high);
        }
        foreach (var sound in rows.Values.OfType<EffectSoundData>())
            AttachToLinks(sound);
        // Sets the lifetimes of sounds before those of links, which depend on the sounds that a link plays.
        foreach (var sound in rows.Values.OfType<EffectSoundData>().Where(sound => sound.isAutoLifeTime))
            sound.SetLifeTime((sound.soundTime ?? []).Append(sound.lifeTime).Max());
        foreach (var link in rows.Values.OfType<EffectLinkData>().Where(link => link.isAutoLifeTime))
        {
            var added = (link.addEffect ?? []).Select(GetEffect).OfType<EffectData>().ToList();
            link.SetAdditionEffectData(added);
            link.SetLifeTime(added.Count == 0 ? 0 : added.Max(row => row.lifeTime + row.startDelay));
        }
    }

    void AttachToLinks(EffectSoundData sound)
    {
        // A list that begins with 0 names no links.
        if (sound.addLinkEffect is not [not 0, ..] links)
            return;
        foreach (var id in links)
        {
            if (GetEffect(id) is not EffectLinkData link)
                continue;
            var low = link.GetQualityEffectData(EffectData.QualityID.Low) as EffectLinkData;
            var high = link.GetQualityEffectData(EffectData.QualityID.High) as EffectLinkData;
            foreach (var target in new[] { link, low, high })
            {
                // A quality variant that also plays the normal link already plays the sound through it.
                if (target != null && !target.IsAdditionEffect(id))
                    AddSound(target, sound.id);
            }
        }
    }

    static void AddSound(EffectLinkData link, int soundId)
    {
        // A 0 at the first index reserves it for a sound.
        if (link.addEffect is [0, .. var others])
            link.addEffect = [soundId, .. others];
        else if (!link.IsAdditionEffect(soundId))
            link.addEffect = [.. link.addEffect ?? [], soundId];
    }
}
