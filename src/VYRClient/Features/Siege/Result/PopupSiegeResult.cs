/*
 * Shows whether the player's side won the siege, a list of results and a separate card for the
 * player. OnInit creates the cards, InitFrom stores the winner and the results, and Refresh draws
 * them. InitFrom draws at once only outside battle time. The ok and back buttons both delete the
 * popup.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The result of a siege, with its best players.</summary>
public class PopupSiegeResult : UIPopup1
{
    const int Lines = 5;

    List<ListCardSiegeResult> _lstCards = [];
    List<SiegeWarfareBattleResult> _resultList = [];
    ListCardSiegeResult _cardMyResult = null!;
    Grid _grid = null!;
    long _winnerGuildId;

    /// <summary>Sets the result. If it arrives during the battle, the popup is refreshed when the battle ends.</summary>
    public void InitFrom(long crownOwnerGuildId, List<SiegeWarfareBattleResult>? results)
    {
        _winnerGuildId = crownOwnerGuildId;
        // Clones each line, so that the popup keeps its own results. Null becomes an empty list,
        // which leaves the result cards switched off.
        _resultList = results?.ConvertAll(line => line.Clone()) ?? [];
        if (!SiegeManager.instance.TimeInfo.IsBattleTime)
            Refresh();
    }

    public override void Refresh()
    {
        var lead = SiegeManager.instance.MySiegeMajorGuild;
        var guilds = GuildManager.instance;
        // An id of 0 or less means that there is no winner. Without this test, a lead guild with
        // id 0 would match it and count as the winner.
        var hasWon = _winnerGuildId > 0 && lead.guildID == _winnerGuildId;
        // The outcome becomes part of the element names: "win" leads to obj_resultwin_reward and
        // lbl_resultwinguildname.
        var outcome = hasWon ? "win" : "lose";
        SetVisible("obj_resultwin", hasWon);
        SetVisible("obj_resultlose", !hasWon);
        SetVisible($"obj_result{outcome}_reward", false);
        SetLabel($"lbl_result{outcome}guildname", lead.guildName);
        // Takes the emblem from the guild lists, because SiegeGuild has none.
        var winningAlly = guilds.allianceGuildInfos.Find(ally => ally.guildID == _winnerGuildId);
        // Uses the emblem of the winner if it is in the alliance list, otherwise that of the
        // player's own guild, and 0 if there is no guild.
        this.ShowEmblem($"tex_result{outcome}guildemblem", winningAlly?.guildEmblemID ?? guilds.MyGuild?.emblemId ?? 0);

        var hero = ZonePlayer.OwnCharacter;
        // Finds the player's line by character name. If there is no match, null makes the card
        // show the character without a result.
        _cardMyResult.SetDataInfo(hero == null ? null : _resultList.Find(line => line.charName == hero.GetCharacterAi().GetName()));
        foreach (var (i, card) in _lstCards.Index())
        {
            // With three results, cards 0 to 2 are active and cards 3 and 4 are off. Results after
            // the fifth get no card.
            card.Object.SetActive(i < _resultList.Count);
            if (i < _resultList.Count)
                card.SetDataInfo(_resultList[i]);
        }
        _grid.Reposition();
    }

    public void OnBtnOk() => UIManager.Instance.DeleteUI(ID);

    public override void OnStackBackBtn(ref bool isPopStack) => OnBtnOk();

    /// <summary>Hides other windows and popups, but not PopupHudRestart: a dead player needs it to revive.</summary>
    public override void OnEnableUI()
    {
        UIUtil.HideOthers(this, typeof(PopupHudRestart));
        base.OnEnableUI();
        IgnoreStrayClicks();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            OnBtnOk();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        _cardMyResult = CardGrid.CreateHidden<ListCardSiegeResult>(GetUIEventObject("obj_mycard")!, count: 1)[0];
        // Has to come before the first SetDataInfo, because a card with a parent popup counts as
        // the player's own and is drawn on the player's side.
        _cardMyResult.SetParentsUI(this);
        _cardMyResult.Show();
        _grid = GetUIEventObjectMust<Grid>("obj_resultgrid");
        _lstCards = CardGrid.CreateHidden<ListCardSiegeResult>(_grid, Lines);
    }
}
