using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

// Adds speech bubbles, banners and numbers over characters. Players are found by name, others by their id in the character table, the nearest first.
public sealed partial class Stage
{
    public Actor Named(string who) => Player.Zone.Actors.Where(actor => actor.Record.name == who || (actor.Player is null && $"{actor.Record.characterId}" == who))
        .MinBy(Player.Actor.DistanceTo) ?? throw new ArgumentException($"There is no {who} in the zone");

    /// <summary>Sends the result of an attack or a heal between two characters, without a fight.</summary>
    [Step("blow")]
    public void Blow(string attacker, string target, eActionResultType type, int amount, bool isCritical = false) => Run(() =>
    {
        var hit = Named(target);
        hit.PendingUpdate.listActionResult.Add(new ActionResult { actorZID = Named(attacker).Id, type = type, amount = amount, isCri = isCritical });
        hit.Ai.SetCurrentHP(Math.Clamp(hit.Record.currentHP + (type.IsDamageType() ? -amount : amount), 1, hit.Record.maxHP));
    });

    [Step("bubble")]
    public void Bubble(string who, string text) => ClientSideOf(who).ChatMsg(Spoken(text), eChatType.Normal);

    [Step("pick")]
    public void Pick(string who) => ZonePlayer.Instance.Pick(ClientSideOf(who), isAuto: false, isInteraction: false);

    /// <summary>Shows the name and emblem of an invented guild over a player.</summary>
    [Step("banner")]
    public void Banner(string who, string guild, int emblemId, int manorId = 0) => Run(() =>
    {
        var actor = Named(who);
        actor.Record.guildId = emblemId;
        actor.Record.guildName = guild;
        actor.Record.emblemId = emblemId;
        actor.Record.manorIdForTitle = manorId;
        actor.MarkChanged(eDirtyFlag.Guild | eDirtyFlag.ManorTitle);
    });

    [Step("outlaw")]
    public void Outlaw(string who, int points) => Run(() =>
    {
        var actor = Named(who);
        actor.Ai.SetChao(points);
        actor.MarkChanged(eDirtyFlag.Chao);
    });

    /// <summary>Returns the text of a key in the game's language. Returns keys of emojis, and texts that are no key, unchanged.</summary>
    static string Spoken(string text) => Localization.Has(text) && !text.StartsWith("emoji_", StringComparison.Ordinal) ? Localization.Get(text)! : text;

    ZoneCharacterControl ClientSideOf(string who) =>
        ZoneManager.Instance.FindCharacterByZid(Named(who).Id) is { } shown ? shown : throw new ArgumentException($"The client does not show {who}");
}
