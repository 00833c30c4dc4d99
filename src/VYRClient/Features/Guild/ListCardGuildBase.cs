/*
 * Gives the guild windows' rows shared data, selection and creation by kind. A window creates a
 * row with CreateGuildBase, assigns stGuild or stMember, and calls SetData, which subclasses
 * override to fill the labels. Many elements exist twice, so the plural setters write both looks
 * and SetSelect only has to switch between them.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of rows in the guild windows.</summary>
[OptionalKeys("btn_action")]
public abstract class ListCardGuildBase : UICard
{
    public const int SearchKind = 2, WaitingKind = 3, MemberKind = 5, EffectKind = 6, JoinPermitKind = 7;

    public stUIGuild stGuild;
    public GuildMember stMember = new();
    public int position;

    /// <summary>Suffixes of the UI keys in an unselected and in a selected row.</summary>
    protected static string[] Looks { get; } = ["", "_s"];

    protected string RegisteredOn => stMember.regDate.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture);

    /// <summary>
    /// Picks the UI path by kind, and returns null for a kind that isn't listed: 3 creates a
    /// waiting row, 4 gives null.
    /// </summary>
    public static ListCardGuildBase? CreateGuildBase(SceneObject parent, int type)
    {
        var path = type switch
        {
            SearchKind => UIName.LISTCARD_GUILD_JOIN_SEARCH,
            WaitingKind => UIName.LISTCARD_GUILD_JOIN_WAITING,
            MemberKind => UIName.LISTCARD_GUILD_MANAGE_MEMBER,
            EffectKind => UIName.LISTCARD_GUILD_MANAGE_EFFECT,
            JoinPermitKind => UIName.LISTCARD_GUILD_MANAGE_JOIN_PERMIT,
            _ => null,
        };
        if (path is null)
            return null;
        var card = UIManager.GetUI<ListCardGuildBase>(UIManager.Instance.CreateUI(path))!;
        return CardGrid.ShowExisting(card, parent);
    }

    /// <summary>Selects a card, and deselects the previous one.</summary>
    public static void Select(ref ListCardGuildBase? selected, ListCardGuildBase? card)
    {
        // Deselects before selecting, so passing the card that is already selected leaves it
        // selected.
        if (selected != null)
            selected.SetSelect(false);
        selected = card;
        if (card != null)
            card.SetSelect(true);
    }

    public void SetSelect(bool isSelect)
    {
        SetVisible("spr_select", isSelect);
        SetVisible("obj_basic", !isSelect);
    }

    public virtual void SetData() { }
    public virtual void DoAction() { }
    [PublicAPI] public virtual void OnBtnDetailInfo() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_action")
            DoAction();
    }

    protected override void OnInit() => SetVisible("spr_select", false);

    /// <summary>
    /// Writes the text under both keys: "lbl_level" sets lbl_level and lbl_level_s, so the row
    /// reads the same after SetSelect.
    /// </summary>
    protected void SetLabels(string key, string? text) => Array.ForEach(Looks, look => SetLabel(key + look, text));
    protected void SetSprites(string key, string spriteName) => Array.ForEach(Looks, look => SetSprite(key + look, spriteName));
    protected void SetVisibles(string key, bool isShown) => Array.ForEach(Looks, look => SetVisible(key + look, isShown));
}
