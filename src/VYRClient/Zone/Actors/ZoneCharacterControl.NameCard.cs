/*
 * Stores a character's titles and guild in charInfo and charAi, and passes changes on to a pooled
 * billboard. The Equip methods store the new value first and redraw only if refresh is true, so a
 * caller can set several values and redraw once. SpawnCreateNameCard takes the billboard from the
 * pool, and RemoveUIBillBoard gives it back. Outside that span _uiBillboard is null, and calls
 * that only affect the display do nothing.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Updates the billboard above the character's head, with its titles and guild.
public partial class ZoneCharacterControl
{
    WorldCharacterBillBoard? _uiBillboard;
    /// <summary>
    /// Row found by the last lookup. Null can mean no title or not looked up yet, so read it
    /// through GetMyEquipedTitle. Clear resets it, or the next character of this pooled actor would
    /// inherit the title.
    /// </summary>
    TitleData? equipedTitle;
    NobleTitleData? equipedNobleTitle;

    public WorldCharacterBillBoard? uiBillboard => _uiBillboard;

    /// <summary>
    /// A Height of 2 with a modelSize of 1.5 gives 3. A mount is not included.
    /// </summary>
    public float StandingHeight => charAi.Height * modelSize;

    public void EquipTitle(byte titleId, bool refresh)
    {
        equipedTitle = Tables.loaderTitle.GetTitleData(titleId);
        charInfo.titleId = titleId;
        if (refresh)
            RefreshName();
    }

    [PublicAPI] public bool IsEquipedTitle() => GetMyEquipedTitle() is not null;
    /// <summary>
    /// Only a found row is kept: after a null result, the next call tries again. Id 0 means no
    /// title and skips the table. A change to charInfo.titleId alone does not replace a row that is
    /// already cached.
    /// </summary>
    [PublicAPI] public TitleData? GetMyEquipedTitle() => equipedTitle ??= charInfo.titleId == 0 ? null : Tables.loaderTitle.GetTitleData(charInfo.titleId);

    [PublicAPI]
    public void EquipNobleTitle(int titleId, bool refresh)
    {
        // An unknown id leaves null here, so the next GetNobleTitleData call falls back to
        // charAi.nobleTitle.
        equipedNobleTitle = Tables.loaderAlliance.GetNobleTitleData(titleId);
        // Replaces the title in charInfo only if the tables contain the new one.
        if (equipedNobleTitle is not null)
            charInfo.nobleTitle = (eNobleTitleType)equipedNobleTitle.id;
        if (refresh)
            RefreshName();
    }

    [PublicAPI]
    public NobleTitleData? GetNobleTitleData() =>
        equipedNobleTitle ??= charAi.nobleTitle == eNobleTitleType.None ? null : Tables.loaderAlliance.GetNobleTitleData((int)charAi.nobleTitle);

    public void EquipManorTitle(int manorId, bool refresh)
    {
        charInfo.manorIdForTitle = manorId;
        if (refresh)
            RefreshName();
    }

    public void EquipGuild(long guildId, int emblemId, string? guildName, bool refresh)
    {
        // Must be compared before SetGuildId overwrites the old id. A change from guild 5 to 7
        // gives true; a new emblem or name within guild 5 gives false and avoids refreshing all
        // the names.
        var isOther = guildId != charAi.guildId;
        charAi.SetGuildId(guildId);
        charAi.SetGuildName(guildName);
        EquipGuildEmblem(emblemId, refresh);
        // Refreshes all names, because their colours depend on the guild of this client's player.
        if (isOther && IsMyPC && ZoneManager.IsInstall)
            ZoneManager.Instance.RefreshNamecardAllZCC();
    }

    public void EquipGuildEmblem(int emblemId, bool refresh)
    {
        charAi.SetGuildEmblemId(emblemId);
        if (refresh && _uiBillboard != null)
            _uiBillboard.Refresh();
    }

    [PublicAPI]
    public static void RefreshNameCard(int zId)
    {
        if (GetZoneCharacterControl(zId) is { } actor)
            actor.RefreshName();
    }

    public void SetNameCardMarker(eNameCardMarkerType type)
    {
        if (_uiBillboard != null)
            _uiBillboard.SetMarker(type);
    }

    public void PlayQuestTouchHereEffect()
    {
        if (_uiBillboard != null)
            _uiBillboard.PlayQuestTouchHereEffect();
    }

    public void UpdateCollectableIndicator(bool isShow)
    {
        if (_uiBillboard != null)
            _uiBillboard.UpdateCollectableIndicator(isShow);
    }

    public void UpdateQuestIndicatorActive(bool isShow)
    {
        if (_uiBillboard != null)
            _uiBillboard.UpdateQuestIndicatorActive(isShow);
    }

    public void SetRepeatQuestStateIndicator(bool isShow, int visualEffectID)
    {
        if (_uiBillboard != null)
            _uiBillboard.SetRepeatQuestStateIndicator(isShow, visualEffectID);
    }

    public void ChatMsg(string? msg, eChatType chatType)
    {
        if (_uiBillboard != null && !string.IsNullOrEmpty(msg))
            _uiBillboard.HandleChatBoxEvent(msg, userChat: charAi.IsUser(), worldChat: chatType == eChatType.World);
    }

    [PublicAPI]
    public void UIBillboardRefreshPosition()
    {
        if (_uiBillboard == null)
            return;
        _uiBillboard.RefreshPosition();
        _uiBillboard.RefreshNamecardActive();
    }

    /// <summary>Returns the markers above the head, which can be tapped like the character.</summary>
    public List<Transform>? FindMarkerTransforms() => _uiBillboard != null ? _uiBillboard.FindIndicatorTransforms() : null;

    public void EnableBillboardRender(bool enable)
    {
        if (_uiBillboard == null)
            return;
        // A transparent NPC's billboard is deactivated even if enable is true.
        if (enable && !charAi.IsTransparencyNpc())
            _uiBillboard.ActiveBillboardByDistance(this);
        else
            _uiBillboard.DeactiveBillboard();
    }

    void SpawnCreateNameCard(bool enableRender)
    {
        _uiBillboard = ResourceManager.PopType<WorldCharacterBillBoard>();
        _uiBillboard.AttachCharacter(this);
        _uiBillboard.SetCharacterHeight(StandingHeight);
        _uiBillboard.Show();
        // Has an effect only after _uiBillboard is assigned, because EnableBillboardRender returns
        // early on null.
        EnableBillboardRender(enableRender);
        if (GetZoneCharacterBehavior() is { } behavior)
            behavior.OnCreateUIBillBoard();
    }

    void RemoveUIBillBoard()
    {
        if (_uiBillboard != null)
        {
            WorldCharacterBillBoard.ReleasePicking(_uiBillboard);
            // Detaches before the push, because the pool may hand the billboard to another
            // character.
            _uiBillboard.DetachCharacter();
            ResourceManager.PushType(_uiBillboard);
        }
        // After a delayed removal has taken the name, the body stays for a while and hits can
        // still arrive. Null makes them skip the returned billboard, and makes a second call
        // harmless.
        _uiBillboard = null;
    }

    void RefreshName()
    {
        if (_uiBillboard != null)
            _uiBillboard.RefreshName(refreshPosition: true);
    }
}
