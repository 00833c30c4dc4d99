/*
 * Displays one boss row as a card. Reset binds the row and fills every label and mark; afterwards
 * WindowWorldbossAlarm changes only the selection and spawn marks, through Select and UpdateFrom.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A boss in the list of <see cref="WindowWorldbossAlarm"/>: its place, and whether it has spawned.</summary>
public class ListCardWorldboss : UICard
{
    /// <summary>
    /// Null until Reset has run, so bossUID must not be read before then.
    /// </summary>
    public BossStatusBoardData bossStatusBoardData { get; private set; } = null!;
    public int bossUID => bossStatusBoardData.id;

    public void Reset(BossStatusBoardData row, bool isInSpawn)
    {
        bossStatusBoardData = row;
        SetName(DungeonUtil.NameOf(row.bossId));
        SetLabel("level_label", WindowWorldbossAlarm.LevelTextOf(row));
        SetBossTexture(row.mobTexture);
        SetSpawnFieldName(Localization.Get(row.zoneNameDesc));
        SetSpawnSubFieldName(Localization.Get(row.areaNameDesc));
        SetInSpawnMark(isInSpawn);
        // Starts unselected; the window marks the chosen card once the whole list is filled.
        Select(false);
    }

    public void Select(bool isSelected) => SetSelectMark(isSelected);
    public void UpdateFrom(bool isInSpawn) => SetInSpawnMark(isInSpawn);

    public void SetName(string? name) => SetLabel("name_label", name);
    public void SetSpawnFieldName(string? name) => SetLabel("spawn_field_name_label", name);
    public void SetSpawnSubFieldName(string? name) => SetLabel("spawn_subfield_name_label", name);
    public void SetSelectMark(bool isSelected) => SetVisible("select_mark", isSelected);

    /// <summary>
    /// The in mark is the opposite of the out mark and veil, so all three must change together.
    /// </summary>
    public void SetInSpawnMark(bool isInSpawn)
    {
        SetVisible("in_spawn_mark", isInSpawn);
        SetVisible("out_spawn_mark", !isInSpawn);
        SetVisible("out_spawn_veil", !isInSpawn);
    }

    /// <summary>
    /// An empty path hides the texture instead of leaving an earlier picture visible.
    /// </summary>
    public void SetBossTexture(string? path)
    {
        SetVisible("boss_texture", !string.IsNullOrEmpty(path));
        if (!string.IsNullOrEmpty(path))
            SetTexture("boss_texture", path);
    }
}
