using Engine;

namespace VYRClient;

/// <summary>How many monsters are left in a party's dungeon.</summary>
public class WidgetPartyDungeonMonsterKill : UIVYRWidget
{
    /// <summary>None are left only between two rooms: the last monster ends the dungeon.</summary>
    public void UpdateRemainMonsterCount(int count) => SetLabel("label_remain_monster_count_info",
        count > 0 ? Localization.Format("UI_PartyDungeon_moncount", count) : Localization.Get("Colosseum_WaveEndInfo_Msg"));

    protected override void OnInit() => UpdateRemainMonsterCount(0);
}
