/*
 * Holds what the cards for other guilds share: the guild's id and name, its labels and emblem, and
 * the click cooldown. A derived card calls Bind and then sets up its own buttons. Clicks arrive in
 * OnUIEvent and go to the derived OnButton, which itself has to start the cooldown.
 */
using Engine;

namespace VYRClient;

/// <summary>Base class of the cards for other guilds. Their buttons accept one click per second.</summary>
public abstract class CardGuildRelationship : UICard
{
    protected readonly UIManager.Cooltime _btnCooltime = new();
    protected long _guildID;
    protected string? _guildName;

    protected static GuildManager Guilds => GuildManager.instance;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click)
            OnButton(key);
    }

    protected abstract void OnButton(string key);

    /// <summary>
    /// The id must be stored before Refresh, since an override may compare it. Resetting the
    /// cooldown keeps a click on the previous guild from blocking this one.
    /// </summary>
    protected void Bind(GuildManager.GuildInfo guild, string emblemKey)
    {
        _guildID = guild.guildID;
        _guildName = guild.name;
        _btnCooltime.ResetCooltime();
        SetGuildNameLabel(guild.name);
        SetGuildMasterNameLabel(guild.guildMasterName);
        SetGuildEmblemTexture(emblemKey, guild);
        Refresh();
    }

    protected void SetGuildNameLabel(string? text) => SetLabel("guildNamelLabel", text);

    protected void SetGuildLevelLabel(int level) => SetLabel("guildLevelLabel", $"{level}");

    /// <summary>Shows a button as enabled or disabled. A disabled button still accepts clicks.</summary>
    protected void SetLook(string buttonKey, bool isEnabled) => UIUtil.SetButtonVisualState(GetUIEventObjectMust<Button>(buttonKey), isEnabled);

    void SetGuildMasterNameLabel(string? name) => SetLabel("guildMasterNameLabel", name);

    void SetGuildEmblemTexture(string key, GuildManager.GuildInfo guild) => this.ShowEmblem(key, guild.guildEmblemID);
}
