using Engine;

namespace VYRClient;

/// <summary>How many monsters are left in a party's dungeon.</summary>
public class WidgetPartyDungeonMonsterKill : UIVYRWidget
{
    int _count;

    public void UpdateRemainMonsterCount(int count)
    {
        _count = count;
        Refresh();
    }

    /// <summary>None are left only between two rooms: the last monster ends the dungeon.</summary>
    public override void Refresh() => SetLabel("label_remain_monster_count_info",
        _count > 0 ? Localization.Format("UI_PartyDungeon_moncount", _count) : Localization.Get("Colosseum_WaveEndInfo_Msg"));

    protected override void OnInit() => UpdateRemainMonsterCount(0);
}
