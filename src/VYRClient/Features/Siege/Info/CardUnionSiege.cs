/*
 * Lets the player mark another guild as friend or foe. OnInit fills the toggle list, so it must
 * run before SetAlience and GetToggleGroup, which index that list. OnChangeTab runs when a toggle
 * goes on, and passes the guild's id and side to EventAlienceCheck.
 */
using Engine;

namespace VYRClient;

/// <summary>Another guild in the battle, with toggles for friend and foe.</summary>
public class CardUnionSiege : UICard
{
    public delegate void CheckAlienceEvent(long guildId, bool isOurs);

    const int Friend = 0, Foe = 1;

    readonly List<Toggle> _lstToggle = [];
    /// <summary>
    /// The card's own copy, overwritten in place by SetDataInfo; the labels change only at the next
    /// Refresh.
    /// </summary>
    readonly SiegeGuild _guild = new();

    public CheckAlienceEvent? EventAlienceCheck { get; set; }

    public void SetDataInfo(SiegeGuild guild) => guild.CopyTo(_guild);
    public void SetUILock(bool isLocked) => SetVisible("obj_lock", isLocked);
    public int GetToggleGroup() => _lstToggle[Friend].Group;
    public void SetToggleGroup(int group) => _lstToggle.ForEach(toggle => toggle.Group = group);

    public void SetAlience(bool isOurs)
    {
        _lstToggle[isOurs ? Friend : Foe].Set(value: true, notify: true);
        _lstToggle[isOurs ? Foe : Friend].Set(value: false, notify: true);
        Refresh();
    }

    public override void Refresh()
    {
        SetSprite("spr_unionemblem", SiegeSprites.GetEmblemSpriteName(SiegeManager.instance.GetSiegeGuildTeamType(_guild.guildID)));
        SetLabel("lbl_aliencename", _guild.guildName);
    }

    protected override void OnInit() => InitTabs();

    void InitTabs()
    {
        foreach (var side in (int[])[Friend, Foe])
        {
            // Adds Friend first, so that the constants serve as list indexes. The UI names count
            // from 1: Friend (0) is toggle_alience1.
            _lstToggle.Add(GetUIEventObjectMust<Toggle>($"toggle_alience{side + 1}"));
            OnToggleOn($"toggle_alience{side + 1}", () => OnChangeTab(side));
        }
    }

    void OnChangeTab(int side)
    {
        EventAlienceCheck?.Invoke(_guild.guildID, side == Friend);
        Refresh();
    }
}
