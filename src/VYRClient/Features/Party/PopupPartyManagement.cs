using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The party's members, and its rule for distributing loot.</summary>
public class PopupPartyManagement : UIPopup1
{
    const int PoolSize = 4;
    const eWebGuideType _webGuideType = eWebGuideType.PartyManagement;

    static readonly (ePartyItemDistribution Rule, string Button, string Mark)[] Rules =
    [
        (ePartyItemDistribution.Sequence, "btn_sequence", "obj_disable_seq"),
        (ePartyItemDistribution.Free, "btn_free", "obj_disable_free"),
        (ePartyItemDistribution.Random, "btn_random", "obj_disable_ran"),
    ];

    readonly List<ListCardPartySet> listPartyCard = [];
    ePartyItemDistribution currentRule;
    bool isMaster;

    static PartyManager Parties => PartyManager.Instance;

    public ListCardPartySet? GetListPartyCard(long charGuId) => listPartyCard.Find(card => card.character?.charGuId == charGuId);
    public void AllDeselectAssist() => listPartyCard.ForEach(static card => card.SetPartyAssist(on: false));

    public override void Show()
    {
        base.Show();
        SetVisible("btn_guide", WebGuide.HasURL(_webGuideType));
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        isMaster = Parties.IsLeader;
        Refresh_Toggle(Parties.MyParty?.itemDistribution ?? ePartyItemDistribution.None);
    }

    public override void Refresh()
    {
        var hasLostOne = listPartyCard.Exists(static card => card.character is { } member && !Parties.IsPartyMember(member.name));
        CardPool.PushAll(listPartyCard);
        if (Parties.MyParty is not { } party)
            return;
        var grid = GetUIEventObjectMust<Grid>("grid_party");
        foreach (var member in party.charDisplayList.Where(member => !Parties.IsMe(member.name)))
            AddCard(grid, member, invitee: null);
        foreach (var invitee in Parties.listInviteInfo)
            AddCard(grid, member: null, invitee);
        // Adds an empty card if the party is not full. Invited players do not count as members.
        if (!Parties.IsFullParty())
            AddCard(grid, member: null, invitee: null);
        grid.Reposition();
        // Prevents clicks on the wrong member after the cards have moved.
        if (hasLostOne)
            UIEvents.BlockInput(grid.Object);
        // Updates the rule, which the leader may have changed. Keeps the selection of a leader who has not applied it yet.
        if (!isMaster)
            Refresh_Toggle(party.itemDistribution);
        SetVisible("btn_adjust", isMaster);
        SetVisible("btn_adjust_close", !isMaster);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_out": Parties.TryPartyOut(force: false); break;
            case "btn_close" or "btn_adjust_close": Hide(); break;
            case "btn_adjust" when currentRule == Parties.MyParty?.itemDistribution: Toast.Say("UIPartyMsgCheckSameDistributionRules"); break;
            case "btn_adjust": Parties.SendPartyDistributionRule(currentRule); break;
            // The next three buttons select a rule. btn_adjust sends it to the server.
            case "btn_sequence": Refresh_Toggle_Master(ePartyItemDistribution.Sequence); break;
            case "btn_free": Refresh_Toggle_Master(ePartyItemDistribution.Free); break;
            case "btn_random": Refresh_Toggle_Master(ePartyItemDistribution.Random); break;
            case "btn_guide": OnBtnGuide(); break;
        }
    }

    protected override void OnInit() => CardPool.Create<ListCardPartySet>(PoolSize, static card => card.PushCard());

    static void OnBtnGuide() => WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType);

    void AddCard(Grid grid, CharacterDisplay? member, clInvitee? invitee)
    {
        var card = ListCardPartySet.PopPartyCard();
        card.character = member;
        card.inviteeInfo = invitee;
        card.ShowIn(grid);
        listPartyCard.Add(card);
    }

    /// <summary>Shows all rules to the party's leader, and the current rule to other members.</summary>
    void Refresh_Toggle(ePartyItemDistribution rule)
    {
        foreach (var choice in Rules)
        {
            SetVisible(choice.Button, isMaster);
            SetVisible(choice.Mark, !isMaster && choice.Rule == rule);
        }
        Refresh_Toggle_Master(rule);
    }

    /// <summary>Selects a rule, but does not send it to the server.</summary>
    void Refresh_Toggle_Master(ePartyItemDistribution rule)
    {
        currentRule = rule;
        foreach (var choice in Rules)
            SetToggle(choice.Button, choice.Rule == rule);
        var descriptionKey = PartyManager.GetDesc(rule);
        SetLabel("lbl_desc", descriptionKey.Length > 0 ? Localization.Get(descriptionKey) : "");
    }
}
