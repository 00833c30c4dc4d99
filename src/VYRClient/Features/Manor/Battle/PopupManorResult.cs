/*
 * Shows the victory or defeat group with the guild's name and emblem, and one card per guild
 * member, sorted by kills. The caller passes the manor's id to InitFrom and the result to Set,
 * which replaces the rows of an earlier call. The OK button and the back button both end in
 * OnBtnOk, which needs that id to leave the zone.
 */
using Engine;

namespace VYRClient;

/// <summary>The result of a manor battle. Closing the popup leaves the zone.</summary>
public class PopupManorResult : UIPopup1
{
    public readonly record struct GuildMemberInfo(bool isMyPlayer, int level, string posInGuild, string name, int killCount, int deathCount, int characterID);

    readonly record struct ResultEventUIKeys(string group, string guildName, string emblem);

    const string GridMemberListEventUIKey = "grid_memberList", BtnOkEventUIKey = "btn_ok";
    const string TextureGuildEmblemEventUIKey = "texture_guildEmblem", TextureGuildEmblemFailEventUIKey = "texture_guildEmblem_fail";

    static readonly ResultEventUIKeys _victoryResultEventUIKeys = new("grp_victory", "lbl_victory_guildName", TextureGuildEmblemEventUIKey);
    static readonly ResultEventUIKeys _failResultEventUIKeys = new("grp_fail", "lbl_fail_guildName", TextureGuildEmblemFailEventUIKey);

    readonly List<ListCardManorResult> _listCardManorResults = [];
    Grid _gridListCardManorResult = null!;
    int _manorID;

    public void InitFrom(int manorID) => _manorID = manorID;

    public void Set(bool isVictory, string guildName, int guildEmblemID, GuildMemberInfo[] guildMemberInfos)
    {
        var shown = isVictory ? _victoryResultEventUIKeys : _failResultEventUIKeys;
        var hidden = isVictory ? _failResultEventUIKeys : _victoryResultEventUIKeys;
        SetVisible(shown.group, true);
        SetVisible(hidden.group, false);
        SetLabel(shown.guildName, guildName);
        this.ShowEmblem(shown.emblem, guildEmblemID);
        // Old rows must go first, or a second Set would add the members again below them.
        ClearGuildMembers();
        Array.ForEach(guildMemberInfos, AddGuildMember);
        IgnoreStrayClicks();
    }

    public void AddGuildMember(GuildMemberInfo info)
    {
        var card = CardGrid.Show<ListCardManorResult>(_gridListCardManorResult.Object);
        // The card needs its kill count before Reposition, because the grid's order reads it.
        card.Set(info.isMyPlayer, info.level, info.posInGuild, info.name, info.killCount, info.deathCount, info.characterID);
        card.Show();
        _listCardManorResults.Add(card);
        _gridListCardManorResult.Reposition();
    }

    public void ClearGuildMembers()
    {
        foreach (var card in _listCardManorResults.Where(card => card != null))
        {
            card.Transform.SetParent(null); // the grid would otherwise count the card until the end of the frame
            UIManager.Instance.DeleteUI(card.ID);
        }
        // Emptied only after the loop, which still needs the cards to detach and delete them.
        _listCardManorResults.Clear();
    }

    public void OnBtnOk()
    {
        ManorManager.instance.ExitBattleZone(_manorID);
        UIManager.Instance.DeleteUI(ID);
    }

    public override void OnStackBackBtn(ref bool isPopStack) => OnBtnOk();
    /// <summary>
    /// The cards are deleted through UIManager by their own ids, so they are cleared when the popup
    /// is deleted.
    /// </summary>
    public override void Delete() => ClearGuildMembers();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == BtnOkEventUIKey)
            OnBtnOk();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        _gridListCardManorResult = GetUIEventObjectMust<Grid>(GridMemberListEventUIKey);
        // Sorts by kills, highest first. For 2 on the left and 5 on the right the result is 3,
        // which is positive and puts the right card first.
        _gridListCardManorResult.Order = (left, right) => KillsOf(right) - KillsOf(left);

        static int KillsOf(Transform card) => card.GetComponent<ListCardManorResult>()!.killCount;
    }
}
