/*
 * Brings the game back from whatever the random presses opened and compares the client's data with
 * the server's. ComeToRest is the core: while Hindrance names an obstacle, TryToGetOut makes one
 * more attempt; once there is none, Disagreements lists the differences, which get a few seconds
 * to vanish. Look and WatchTheLocks are separate checks on the shown texts and on unanswered
 * requests. WatchTheLocks remembers the start of a wait in a field, so it works only if called
 * again and again while the game runs.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

// Checks that the player can return from every screen to the game, and that client and server then hold the same data.
sealed partial class MonkeyGame
{
    const int LongestWayOut = 300;
    const float LongestDisagreement = 5, LongestLock = 8, FarthestApart = 3;

    /// <summary>
    /// Looked for anywhere in the last part of a target's name, ignoring case, so "btn_close"
    /// counts because of "close".
    /// </summary>
    static readonly string[] WaysOn = ["close", "skip", "btn_ok", "confirm", "btn_start", "restart", "cancel", "back", "exit"];

    /// <summary>Stats that must be equal on client and server: all but the bonuses of hot times, which only the server counts.</summary>
    static readonly eStat[] SharedStats = [.. Stat.GetAllValues().Except([eStat.ExpBonusPer, eStat.GoldBonusPer, eStat.DropRateBonusPer])];

    /// <summary>
    /// Real time at which the current wait was first noticed; null while no request is waiting.
    /// </summary>
    double? _lockedSince;

    /// <summary>Whether the hero is in a zone, on the client and on the server.</summary>
    bool IsHeroAbout => Stage.IsPlaying && NetworkManager.Instance.IsConnected
        && Servers.Game.FindPlayer(AccountInfo.Instance.charGuId) is { IsInZone: true, Actor.IsSpawned: true };

    /// <summary>Returns the reason why the player cannot control the hero now; null if there is none.</summary>
    string? Hindrance()
    {
        // The order matters: the later conditions read the hero, its zone and the UI, which can be
        // relied on only once IsHeroAbout holds. The first obstacle found is the one reported.
        return !IsHeroAbout ? "no hero is in play"
            : NetworkManager.Instance.lockPacketCount > 0 ? "a request waits for its answer"
            : IsHeroDead() ? "the hero is dead"
            : UIManager.GetUI(UI.FrontStack()) is { } open ? $"{open.Name} is open"
            : UI.IsLockStack() ? "the back key is locked"
            : !ZonePlayer.Instance.isCanInputcontrol ? "the hero takes no commands"
            : IsHudHidden() ? "the HUD is hidden or covered"
            : null;

        bool IsHeroDead() => Player.Actor.IsDead || Me.GetCharacterAi().IsDead();
        // Asks whether the inventory button can be pressed, which fails both for a hidden HUD and
        // for one under another window. Tutorial zones are exempt.
        bool IsHudHidden() => !Player.Zone.Row.isTutorial && !ScreenQuery.Objects("WidgetHudBtn/btn_inventory").Exists(ScreenQuery.CanBePressed);
    }

    /// <summary>Updates the UI's layout, and fails if a shown text is a localization key or matches <see cref="Unfinished"/>.</summary>
    static void Look()
    {
        if (FrameLoop.IsQuitting)
            return;
        UIDrawing.Update();
        // A text counts as a key only if it contains an underscore, so an ordinary word that
        // happens to equal a key is let through.
        var raw = ScreenQuery.Texts().FirstOrDefault(text => Unfinished().IsMatch(text) || (text.Contains('_') && Localization.Has(text)));
        Assert.True(raw is null, $"This is no text for a player: {raw}");
    }

    /// <summary>Matches a placeholder that was not filled, NaN or infinity, and the name of a class.</summary>
    [GeneratedRegex(@"\{[0-8][:}]|\bNaN\b|∞|Infinity|\b(System|VYRShareLib|VYRClient)\.")]
    private static partial Regex Unfinished();

    /// <summary>Fails if a request stays without a reply, before the client's own timeout offers a restart.</summary>
    void WatchTheLocks()
    {
        // While the test itself delays or withholds messages, a long wait is expected, so the
        // clock is reset.
        var waits = NetworkManager.IsInstall && NetworkManager.Instance is { IsConnected: true, lockPacketCount: > 0 } && _lagSteps == 0 && !Pipe.IsDeaf;
        if (waits)
            _lockedSince ??= Clock.RealTime;
        else
            _lockedSince = null;
        // If nothing waits, the difference is null and the comparison false, so the check passes.
        Assert.False(Clock.RealTime - _lockedSince > LongestLock, "A request has no answer, or its answer no handler");
    }

    void ComeToRest()
    {
        // Must come first: with the delay still on, answers would arrive late and use up the tries
        // and the time allowed below.
        EndLag();
        var tries = 0;
        // Counts only the pauses between comparisons, not the time spent on getting out. A
        // difference is tolerated at 0 to 4.5 s and fails the eleventh comparison, at 5 s.
        for (float waited = 0; ; waited += 0.5f)
        {
            // Asked again after each pause, because a late message can open a window or kill the
            // hero. The tries add up over the whole call.
            for (; Hindrance() is { } hindrance; tries++)
            {
                Assert.True(tries < LongestWayOut, $"There is no way back to the game: {hindrance}");
                TryToGetOut(tries);
            }
            // The pattern fails to match an empty list, so this returns when nothing differs;
            // otherwise the list is kept for the message.
            if (Disagreements().ToList() is not [_, ..] differences)
                return;
            Assert.True(waited < LongestDisagreement, $"Client and server disagree on {string.Join("; ", differences)}");
            Wait(0.5f);
        }
    }

    void TryToGetOut(int tries)
    {
        // Declines the offer to quit the game.
        if (IsBoxShown && BoxMessage == Localization.Get("UIHUDMsgExitGameConfirm"))
        {
            // Escape may close the box by itself; the cancel button is pressed only if it is still
            // there.
            Strike(Key.Escape);
            if (IsBoxShown)
                PressSomething(name => name.Contains("btn_cancel2"));
            return;
        }
        var isInZone = SceneLoader.Instance.mSceneType == eSceneType.Zone;
        // The first 12 tries roll 0 to 3, so they only go back or press a way on. Later ones roll
        // 0 to 7, which adds an unconditional Escape, a pause and any press at all, for screens
        // that the tidy ways do not leave.
        switch (_dice.Next(tries < 12 ? 4 : 8))
        {
            // When this guard fails, the rolls 0 to 2 fall through to the next case and press a
            // way on instead.
            case < 3 when isInZone && UI.FrontStack() != 0 && NetworkManager.Instance.IsConnected: Strike(Key.Escape); break;
            case < 4: PressSomething(name => WaysOn.Any(way => name.Split('/')[^1].Contains(way, StringComparison.OrdinalIgnoreCase))); break;
            case 4: Strike(Key.Escape); break;
            case 5: Wait(2); break;
            default: PressSomething(); break;
        }
    }

    /// <summary>
    /// Describes each kind of data that differs, with the server's values before the client's. An
    /// empty result means that both agree.
    /// </summary>
    IEnumerable<string> Disagreements()
    {
        var saved = Player.Character;
        var mine = AccountInfo.Instance.GetCurrentCharaceter()!;
        var there = Player.Actor.Ai;
        var here = Me.GetCharacterAi();
        var skills = SkillManager.instance;
        // Ignores the height. The distance counts only while the client's hero is idle, since a
        // moving one may be apart from the server's for a moment.
        var apart = Vector3.Distance(Player.Actor.Position with { Y = 0 }, Me.Transform.Position with { Y = 0 });
        string?[] differences =
        [
            Differ("the backpack", Stacks(saved.Backpack), Stacks(eInventoryType.Backpack)),
            Differ("the equipment", Stacks(saved.Equipment), Stacks(eInventoryType.Equip)),
            // Skips the warehouse before the first visit, when the client has not received its items yet.
            Stacks(eInventoryType.Warehouse).Any() ? Differ("the warehouse", Stacks(Player.Account.Warehouse), Stacks(eInventoryType.Warehouse)) : null,
            Differ("lost items", Stacks(saved.LostItems), Stacks(eInventoryType.PKDropBag)),
            Differ("the hero", Facts(saved.Info, Player.Account.Info), Facts(mine, AccountInfo.Instance.userInfo!)),
            Differ("quick slots", saved.QuickSlots.Select(Slot), QuickSlotManager.instance.GetQuickSlotMap().Values.Select(Slot)),
            Differ("stats", SharedStats.Select(stat => (stat, there.GetStat(stat))), SharedStats.Select(stat => (stat, here.GetStat(stat)))),
            Differ("life", [(Player.Actor.Record.currentHP, Player.Actor.Record.maxHP)], [(here.character.currentHP, here.character.maxHP)]),
            Differ("infamy", [saved.Info.chao], [here.character.chao]),
            Differ("riding", [there.GetCharacterState() == eCharacterState.Ride], [here.GetCharacterState() == eCharacterState.Ride]),
            Differ("growth", saved.Growth.Select(stat => (stat.Key, stat.Value)), AccountInfo.Instance.statGrowList.Select(stat => (stat.statId, (int)stat.growLv))),
            Differ("skills", saved.Skills.Select(skill => (skill.Key, (int)skill.Value)), skills.GetSkillList().Select(skill => ((int)skill.skillId, (int)skill.skillLevel))),
            Differ("pets", saved.Pets.Select(Pet), PetManager.instance.GetPetList().Select(Pet)),
            Differ("quests", Progress(saved.Quests), Progress(QuestManager.Instance.GetQuests())),
            Differ("the guild", [Servers.Game.Guilds.Of(Player)?.Record.name], [GuildManager.instance.MyGuild?.name]),
            Differ("the party", Servers.Game.Parties.Of(Player)?.Seats.Select(member => member.Name) ?? [], PartyManager.Instance.MyParty?.charDisplayList.Select(member => member.name) ?? []),
            Differ("the zone", [Player.Zone.Id], [SceneLoader.Instance.GetZoneData()!.zoneId]),
            apart > FarthestApart && ZonePlayer.Instance.currentState == ZonePlayer.eState.Idle ? $"the place: server {Player.Actor.Position}, client {Me.Transform.Position}" : null,
        ];
        return differences.OfType<string>();

        // Client and server hold different objects, so slots and pets are reduced to tuples, which
        // compare by value.
        static (int, int, int, bool) Slot(QuickSlot slot) => (slot.slotIndex, slot.itemId, slot.mId, slot.isOn);
        static (int, int, int) Pet(Pet pet) => (pet.petId, pet.state, pet.count);
    }

    /// <summary>The progress of all quests. Leaves out instance quests, which client and server create separately.</summary>
    static IEnumerable<(int, long, sbyte)> Progress(IEnumerable<Quest> quests) => quests.Where(quest => quest.questData is not InstanceQuestData)
        .Select(quest => (quest.questId, Math.Min(quest.progressCount, quest.questData.completeValue), quest.state));

    /// <summary>
    /// Writes each fact as text with its name, so that Differ reports only the ones that differ,
    /// such as the gold on each side.
    /// </summary>
    static string[] Facts(UserCharacter hero, UserInfo account) =>
    [
        $"name {hero.name}", $"class {hero.characterId}", $"level {hero.level}", $"experience {hero.exp}", $"gold {hero.gold}", $"gems {account.GetCash()}",
        $"skill points {hero.sp}", $"growth points {hero.gp}", $"title {hero.titleId}", $"bag size {hero.bagSize}", $"pet {hero.registeredPetId}",
    ];

    static IEnumerable<string> Stacks(eInventoryType bag) => Stacks(InventoryManager.instance.GetInventory(bag).Values);

    /// <summary>
    /// Includes all that must agree about an item, so a different count, slot or lock makes the
    /// whole line differ.
    /// </summary>
    static IEnumerable<string> Stacks(IEnumerable<Item> items) => items.Select(item => $"#{item.mId} {item.count} of {item.itemId} slot {item.equipSlot} lock {item.itemLock}");

    /// <summary>
    /// Compares as sets, so neither order nor repetition matters: server 1, 2 and client 2, 3 gives
    /// "server 1, client 3". Both sequences are enumerated twice and must give the same values each
    /// time.
    /// </summary>
    static string? Differ<T>(string what, IEnumerable<T> server, IEnumerable<T> client)
    {
        var onlyThere = server.Except(client).ToList();
        var onlyHere = client.Except(server).ToList();
        return onlyThere.Count + onlyHere.Count == 0 ? null : $"{what}: server {string.Join(", ", onlyThere)}, client {string.Join(", ", onlyHere)}";
    }
}
