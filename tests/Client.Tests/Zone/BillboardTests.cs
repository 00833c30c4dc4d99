/*
 * Places characters near the hero, feeds them hits, updates and chat messages, and reads the parts
 * of their billboards after some game time. Selection goes through the static SetPicking and
 * ReleasePicking, so one selection is shared by the billboards, as are the switches showMyName,
 * showGuild and showMonsterName. Two kinds of hiding must be kept apart: a part that is not wanted
 * is null, while a name that gives way to another keeps its NameCard and has IsNameShown false.
 * Many changes show only after a delay, hence the waits before the checks.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.WorldDamageCard;

namespace ClientTests;

/// <summary>Tests when names, health bars, damage numbers and speech bubbles are shown above characters.</summary>
public sealed class BillboardTests : ActorGame
{
    [Fact]
    public void Names_are_shown_within_thirty_metres_or_while_selected()
    {
        var guest = Appear(Warrior, 29);
        var billboard = guest.uiBillboard!;
        Assert.True(Sees(guest.charAi.GetName()!));
        guest.GetLocomotion().Locate(Beside(31, 0), force: true);
        Seconds(1.1f);
        // Uses == instead of Assert.Null, because a destroyed part equals null by this operator
        // even where a reference to it is still held.
        Assert.True(billboard.NameCard == null);

        WorldCharacterBillBoard.SetPicking(billboard);
        Seconds(2);
        Assert.True(billboard.NameCard != null);
        Assert.True(billboard.LifeBar != null);
        Assert.True(billboard.IsTargetCandidate);
        // The quaternions q and -q are the same rotation, so the absolute value of the dot product
        // is 1 when the billboard faces as the camera does.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(billboard.Transform.Rotation, Camera.Main!.Transform.Rotation)), 0.001f);
        WorldCharacterBillBoard.ReleasePicking(null);
        // No time passes after the release: beyond thirty metres the card, the bar and the
        // highlight must go at once.
        Assert.True(billboard.NameCard == null);
        Assert.True(billboard.LifeBar == null);
        Assert.False(billboard.IsTargetCandidate);
    }

    [Fact]
    public void Of_two_overlapping_names_that_of_the_selected_character_is_shown()
    {
        var near = Appear(Herbalist);
        var far = Appear(Guard);
        Seconds(0.5f);
        // Both stand in the same place, and the test does not rely on which name wins. It finds
        // out, and then selects the loser.
        var shown = near.uiBillboard!.IsNameShown ? near : far;
        var hidden = shown == near ? far : near;
        Assert.False(hidden.uiBillboard!.IsNameShown);
        WorldCharacterBillBoard.SetPicking(hidden.uiBillboard);
        Seconds(0.5f);
        Assert.True(hidden.uiBillboard.IsNameShown);
        Assert.False(shown.uiBillboard!.IsNameShown);
        // Once the names no longer overlap, the other one must return although the selection has
        // not changed.
        hidden.GetLocomotion().Locate(Beside(12, 0), force: true);
        Seconds(1.5f);
        Assert.True(shown.uiBillboard!.IsNameShown);
    }

    [Fact]
    public void The_own_health_bar_is_hidden_while_it_would_overlap_the_name_of_the_selected_character()
    {
        var own = Me.uiBillboard!;
        var picked = Appear(Herbalist).uiBillboard!;
        WorldCharacterBillBoard.SetPicking(picked);
        // Shifts the picked card so that its top edge comes 2 units above the own billboard's
        // origin: a Top of 40 gives 2 - 40 = -38.
        var belowOwnName = 2 - picked.NameCard!.Top;
        // Half of both widths plus a gap of 2, so the two names lie side by side without touching:
        // widths of 100 and 60 give 82.
        var besideOwnName = (own.NameCard!.Width + picked.NameCard.Width) / 2 + 2;
        Assert.Equal((false, false), OwnNameAndBar(0, belowOwnName));
        Assert.Equal((true, true), OwnNameAndBar(0, 500));
        // The names are clear of each other here, but the own name still hides along with the bar.
        Assert.Equal((false, false), OwnNameAndBar(besideOwnName, belowOwnName));
        WorldCharacterBillBoard.showMyName = false;
        own.RefreshNamecardActive();
        // With the own name switched off, the bar stays visible even with the picked card right on
        // top of the own billboard.
        Assert.True(OwnNameAndBar(0, 0).Bar);

        (bool Name, bool Bar) OwnNameAndBar(float right, float up)
        {
            // The offsets are in card units. WorldScale.Y turns them into world lengths, and the
            // billboard's own axes keep the shift within the plane of the card.
            picked.Transform.Position = own.Transform.Position + own.Transform.WorldScale.Y * (right * own.Transform.Right + up * own.Transform.Up);
            Seconds(0.2f);
            return (own.IsNameShown, own.LifeBar!.IsSeen);
        }
    }

    /// <summary>
    /// Both characters stand in the same place. Unshifted, the picked name leaves no room for the
    /// other's title. Lowered by 0.5, it still hides the other's name but no longer the title.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(-0.5f, true)]
    public void A_character_with_a_hidden_name_shows_its_title_unless_it_overlaps_another_name(float lower, bool isSeen)
    {
        var picked = Appear(Herbalist).uiBillboard!;
        var other = Appear(Herbalist).uiBillboard!;
        picked.Transform.LocalPosition += new Vector3(0, lower, 0);
        WorldCharacterBillBoard.SetPicking(picked);
        Seconds(0.5f);
        // Closes speech bubbles: an NPC may speak as soon as it appears, and its bubble could hide the title.
        picked.CloseChatBox();
        other.CloseChatBox();
        Seconds(0.2f);
        Assert.Equal((false, isSeen), (other.IsNameShown, other.NameCard!.IsTitleSeen));
    }

    [Fact]
    public void The_guild_of_a_player_is_hidden_together_with_his_name()
    {
        GameConfig.Account!.clientSave.showGuild = WorldCharacterBillBoard.showGuild = true;
        var picked = Member();
        var other = Member();
        WorldCharacterBillBoard.SetPicking(picked.uiBillboard);
        Seconds(0.5f);
        Assert.Equal(("Owls", 1), Guild(picked));
        // The guild text stays on the card of the other member, and only its alpha drops to 0.
        // Checking the text alone would miss the hiding.
        Assert.Equal(("Owls", 0), Guild(other));

        ZoneCharacterControl Member() => AppearInFull(Record(Warrior, change: static record =>
        {
            record.guildId = 7;
            record.guildName = "Owls";
            record.emblemId = 3;
        }));
        static (string, float) Guild(ZoneCharacterControl member) => (member.uiBillboard!.NameCard!.UpperLine.Text, member.uiBillboard.NameCard.UpperLine.Alpha);
    }

    [Fact]
    public void Names_never_overlap_each_other_or_a_speech_bubble()
    {
        var crowd = Enumerable.Range(0, 12).Select(number =>
        {
            var guest = Appear(number % 3 == 0 ? Slime : Warrior);
            // Makes a grid of four columns at -3, -1, 1 and 3 and three rows at -3, 0 and 3.
            // Number 6 gets 6 % 4 * 2 - 3 = 1 and 6 / 4 * 3 - 3 = 0. The spacing is tight enough
            // that names collide.
            guest.GetLocomotion().Locate(Beside(number % 4 * 2 - 3, number / 4 * 3 - 3), force: true);
            guest.SetNameCardMarker(eNameCardMarkerType.Quest);
            return guest.uiBillboard!;
        }).Append(Me.uiBillboard!).ToArray();
        // Every third guest is a slime, the later speaker crowd[6] among them, so monster names
        // must be on to take part.
        WorldCharacterBillBoard.showMonsterName = true;
        Zone.RefreshNamecardAllZCC();
        WorldCharacterBillBoard.SetPicking(crowd[5]);
        Rect[] Names() => [.. crowd.Where(billboard => billboard.IsNameShown).Select(billboard => billboard.NameArea(Camera.Main!))];
        Seconds(0.5f);
        var before = Names();
        // Compares each area with those before it, which covers every pair once.
        Assert.All(before, (area, index) => Assert.DoesNotContain(before[..index], other => other.Overlaps(area)));
        // With fewer than two names the check above would prove nothing. With all 13 shown, no
        // overlap would have been resolved.
        Assert.InRange(before.Length, 2, crowd.Length - 1);
        Assert.True(crowd[5].IsNameShown);

        var speaker = crowd[6];
        ZoneManager.Instance.ZCCList.First(zcc => zcc.uiBillboard == speaker).ChatMsg("Who comes along to the old tombs tonight, before the gates close?", eChatType.Normal);
        Seconds(1);
        var speech = speaker.ChatBox!.Area(Camera.Main!);
        // Makes sure that the bubble covers a place where a name was. Otherwise the next check
        // would hold without any name giving way.
        Assert.Contains(before, name => name.Overlaps(speech));
        Assert.DoesNotContain(Names(), name => name.Overlaps(speech));
        // Only names give way to others. The bars of the selected character and of the hero, who
        // is last in the crowd, and the guests' markers must stay active.
        Assert.All([crowd[5].LifeBar!, crowd[^1].LifeBar!, .. crowd[..^1].Where(billboard => billboard.Indicator != null).Select(billboard => billboard.Indicator!)],
            (WorldBillBoardCard part) => Assert.True(part.Object.ActiveInHierarchy));
    }

    [Fact]
    public void The_name_of_a_hidden_character_stays_hidden_while_it_moves()
    {
        var guest = Appear(Warrior);
        guest.EnableRender(false);
        // Leaves the thirty metres and comes back, because entering the range normally creates the
        // name card. Neither that nor Refresh may do so for a hidden character.
        foreach (float east in new[] { 40, 2 })
        {
            guest.GetLocomotion().Locate(Beside(east, 0), force: true);
            Seconds(1.5f);
            guest.uiBillboard!.Refresh();
            Assert.True(guest.uiBillboard.NameCard == null);
        }
        guest.EnableRender(true);
        Assert.True(Sees(guest.charAi.GetName()!));
    }

    /// <summary>
    /// Up to 20 characters stay as they are. A longer text gets a break after each full 20, so 40
    /// characters also end with one. The emoji takes two UTF-16 units, the 20th and 21st: the break
    /// comes before it, after 19, since a break between them would destroy it.
    /// </summary>
    [Theory]
    [InlineData("twenty characters ok", "twenty characters ok")]
    [InlineData("twenty characters ok, and a longword", "twenty characters ok\n, and a longword")]
    [InlineData("twenty characters oktwenty characters ok", "twenty characters ok\ntwenty characters ok\n")]
    [InlineData("NineteenCharacters!\U0001F600!", "NineteenCharacters!\n\U0001F600!")]
    public void Text_in_a_speech_bubble_breaks_after_every_twenty_characters(string said, string shown) => Assert.Equal(shown, WorldChatBox.InputCarriageReturn(said));

    [Fact]
    public void Cutscenes_hide_health_bars_and_restore_that_of_the_selected_enemy()
    {
        var picked = Appear(Slime, 4).uiBillboard!;
        var attacker = Appear(Slime, 8);
        WorldCharacterBillBoard.SetPicking(picked);
        Assert.True(picked.LifeBar != null);
        GraphManager.Instance.SetHideCharacterBillboard(true);
        // An attack normally brings up the attacker's health bar, so this hit tests that the
        // cutscene suppresses it.
        Hit(attacker, Me, eActionResultType.NormalAttack, 1);
        // Seven seconds are longer than the bar of an attacker lasts, so the loop also catches one
        // that appears late.
        for (var second = 0; second < 7; second++)
        {
            Assert.True(attacker.uiBillboard!.LifeBar == null);
            Assert.True(attacker.uiBillboard.NameCard == null);
            Assert.True(picked.LifeBar == null);
            Assert.True(Me.uiBillboard!.LifeBar == null);
            Seconds(1);
        }
        GraphManager.Instance.SetHideCharacterBillboard(false);
        Seconds(1.5f);
        Assert.True(picked.LifeBar != null);
        Assert.True(picked.IsTargetCandidate);
        Assert.True(Me.uiBillboard!.LifeBar != null);
    }

    [Fact]
    public void An_enemy_selected_during_a_cutscene_is_highlighted_at_its_end()
    {
        var picked = Appear(Slime, 4).uiBillboard!;
        var dropped = Appear(Slime, 8).uiBillboard!;
        WorldCharacterBillBoard.SetPicking(dropped);
        GraphManager.Instance.SetHideCharacterBillboard(true);
        // Changes the selection while billboards are hidden: it must be remembered, but show
        // nothing yet.
        WorldCharacterBillBoard.SetPicking(picked);
        Seconds(1.5f);
        Assert.All([picked, dropped], billboard => Assert.True(billboard.NameCard == null && billboard.LifeBar == null && !billboard.IsTargetCandidate));
        GraphManager.Instance.SetHideCharacterBillboard(false);
        // Checked without any wait, so the end of the cutscene itself must apply the new selection
        // and not bring back the old one.
        Assert.True(picked.LifeBar != null);
        Assert.True(picked.IsTargetCandidate);
        Assert.True(dropped.LifeBar == null);
        Assert.False(dropped.IsTargetCandidate);
    }

    [Fact]
    public void Names_and_markers_differ_for_traders_guards_elites_and_bosses()
    {
        var trader = Appear(Herbalist);
        var guard = Appear(Guard);
        var elite = Appear(EliteBoar);
        var boss = Appear(Boss);
        var card = trader.uiBillboard!.NameCard!;
        Assert.Equal((WorldNameCard.colorNPC, true), (card.NameLine.Color, card.UpperLine.Text.Length > 0));
        Assert.Single(trader.FindMarkerTransforms()!);
        Assert.Empty(guard.FindMarkerTransforms()!);

        trader.SetNameCardMarker(eNameCardMarkerType.Quest);
        var markers = trader.FindMarkerTransforms()!;
        // The trader already has a marker of its own. The quest marker is added to it, 64 units
        // higher, instead of replacing it.
        Assert.Equal(64, markers[1].LocalPosition.Y - markers[0].LocalPosition.Y);

        // An elite has a card without a name until it is selected, and then its upper line tells
        // its rank.
        Assert.Equal("", elite.uiBillboard!.NameCard!.NameLine.Text);
        WorldCharacterBillBoard.SetPicking(elite.uiBillboard);
        Assert.Equal(Localization.Get("UIElite"), elite.uiBillboard.NameCard.UpperLine.Text);
        WorldCharacterBillBoard.SetPicking(boss.uiBillboard);
        // A selected boss gets a health bar but no name card here. Selecting it also takes the bar
        // from the elite.
        Assert.True(boss.uiBillboard!.NameCard == null);
        Assert.True(boss.uiBillboard.LifeBar != null);
        Assert.True(elite.uiBillboard.LifeBar == null);
    }

    [Fact]
    public void The_name_of_a_new_friend_enemy_or_party_member_changes_its_colour_at_once()
    {
        Stage.Bot("Mirelle");
        Seconds(2);
        // Holds on to one name line for all steps, so the colour has to change on the existing
        // card.
        var name = ZoneManager.Instance.FindCharacterByZid(Stage.Named("Mirelle").Id)!.uiBillboard!.NameCard!.NameLine;
        // The steps build on each other: the bot is still regarded as hostile when it joins the
        // party, so the party colour must win.
        foreach (var (meet, color) in new (System.Action, Color)[]
        {
            (() => Stage.Regard("Mirelle", eFriendType.Friend), WorldNameCard.colorFriend),
            (() => Stage.Regard("Mirelle", eFriendType.Hostile), WorldNameCard.colorHostileGuild),
            (() => Stage.Companion("Mirelle"), WorldNameCard.colorParty),
        })
        {
            meet();
            Frames(5);
            Seconds(5, 0.1f);
            Assert.Equal(color, name.Color);
        }
    }

    [Fact]
    public void The_guild_of_another_player_is_shown_while_he_is_selected()
    {
        var guest = AppearInFull(Record(Warrior, change: record =>
        {
            record.guildId = 7;
            record.guildName = "[b]Owls";
            record.emblemId = 3;
        }));
        var card = guest.uiBillboard!.NameCard!;
        Assert.True(card.UpperLine.Text == "");
        Assert.True(card.Emblem == null);
        WorldCharacterBillBoard.SetPicking(guest.uiBillboard);
        // The guild name contains a markup tag on purpose. It must appear literally, so this line
        // must not interpret markup.
        Assert.True(card.UpperLine is { Text: "[b]Owls", ReadsMarkup: false });
        Assert.True(card.Emblem != null);

        // No emblem is shown for the id 9999, and the guild name must remain without it. The flags
        // name the fields of the record that the update carries.
        Update(guest, eDirtyFlag.GuildEmblem | eDirtyFlag.Chao, new() { emblemId = 9999, chao = 100_000 });
        Assert.True(card.UpperLine.Text == "[b]Owls");
        Assert.True(card.Emblem == null);
        Assert.Equal(WorldNameCard.colorChao1, card.NameLine.Color);
        // Nothing has lowered chao since the last update, so purple must take precedence over its
        // colour.
        Update(guest, eDirtyFlag.Purple, new() { purple = true });
        Assert.Equal(WorldNameCard.colorPurple, card.NameLine.Color);
        WorldCharacterBillBoard.ReleasePicking(null);
        Assert.Equal("", card.UpperLine.Text);

        GameConfig.Account!.clientSave.showGuild = WorldCharacterBillBoard.showGuild = true;
        ZoneManager.Instance.RefreshNamecardAllZCC();
        Assert.Equal("[b]Owls", card.UpperLine.Text);
    }

    [Fact]
    public void Speech_bubbles_disappear_after_some_seconds_and_can_show_an_emoji()
    {
        var billboard = Me.uiBillboard!;
        Me.ChatMsg("[ff0000]" + new string('a', 45), eChatType.Normal);
        Assert.Equal([20, 20, 5], billboard.ChatBox!.Text.Split('\n').Select(line => line.Length));
        // Together with the next wait, this puts the end of the bubble between 5.7 and 5.9
        // seconds.
        Seconds(5.7f);
        Assert.True(billboard.ChatBox != null);
        Seconds(0.2f);
        Assert.True(billboard.ChatBox == null);

        Me.ChatMsg("a/b emoji_sad", eChatType.Normal);
        // An emoji is found even behind other words and a slash, and its picture takes the place
        // of the text.
        Assert.Same(ResourceManager.GetAsset<Texture>("UI/Emoji/emoji_sad"), billboard.EmojiBox!.Picture);
        Me.ChatMsg("to all the world", eChatType.World);
        // A message to the world opens no bubble, but still closes the one that is open.
        Assert.True(billboard.EmojiBox == null);
        Assert.True(billboard.ChatBox == null);
    }

    /// <summary>
    /// The cases cover the choice of card: a critical hit adds a second card with a word, an amount
    /// of 0 is a miss even if critical, and a negative amount is a heal shown with a plus. Damage
    /// to the hero looks the same whether critical or not, and a fight between others shows
    /// nothing.
    /// </summary>
    [Fact]
    public void Damage_numbers_appear_only_for_attacks_by_or_on_the_hero()
    {
        var slime = Appear(Slime);
        var guest = Appear(Warrior);
        (ZoneCharacterControl From, ZoneCharacterControl To, eActionResultType Type, int Amount, bool IsCri, (eDamageType, string?)[] Cards)[] cases =
        [
            (Me, slime, eActionResultType.SkillDamage, 12345, false, [(eDamageType.Skill, "12345")]),
            (Me, slime, eActionResultType.SkillDamage, 40, true, [(eDamageType.Critical, "40"), (eDamageType.Critical_I, Localization.Get("UIDamage_Critical"))]),
            (Me, slime, eActionResultType.SkillDamage, 0, true, [(eDamageType.Miss, Localization.Get("UIDamage_Miss"))]),
            (guest, Me, eActionResultType.SkillHeal, -250, true, [(eDamageType.Heal, "+250")]),
            (slime, Me, eActionResultType.NormalAttack, 7, true, [(eDamageType.HurtDamage, "7")]),
            (guest, slime, eActionResultType.NormalAttack, 9, false, []),
        ];
        foreach (var (from, to, type, amount, isCri, cards) in cases)
        {
            Hit(from, to, type, amount, isCri, 1);
            Assert.Equal(cards, to.uiBillboard!.DamageCards.Select(card => (card.damageType, (string?)card.Text)));
            Assert.All(to.uiBillboard.DamageCards, card => Assert.Equal(1, card.GetComponent<WorldCanvas>()!.Alpha));
            // One second is enough for the cards to return to the pool, so the next case starts
            // without leftovers.
            Seconds(1);
            Assert.Equal(0, ResourceManager.CountActiveMemory<WorldDamageCard>());
        }
    }

    [Fact]
    public void Damage_numbers_move_equally_far_at_any_frame_rate()
    {
        var billboard = Appear(Slime).uiBillboard!;
        float Rise(float frame)
        {
            // Lets the card of the previous call disappear, so that DamageCards[0] is the new one.
            Seconds(2, frame);
            billboard.HandleDamageEvent(eActionResultType.NormalAttack, 5, isCri: false, 0, default);
            var card = billboard.DamageCards[0].Transform;
            var start = card.Position;
            // Plays the same 0.7 seconds at both rates: 14 frames of 1/20 or 42 frames of 1/60.
            Frames((int)MathF.Round(0.7f / frame), frame);
            return Vector3.Distance(start, card.Position);
        }
        Assert.InRange(Rise(1f / 20) / Rise(1f / 60), 0.85f, 1.15f);
    }

    [Fact]
    public void The_health_bar_of_an_attacker_disappears_after_some_seconds()
    {
        // At 35 metres the name is out of its normal range, so the attack alone is what shows
        // anything here.
        var slime = Appear(Slime, 35);
        var billboard = slime.uiBillboard!;
        Hit(slime, Me, eActionResultType.NormalAttack, 1);
        Update(slime, eDirtyFlag.HP, new() { curHP = 250 });
        // The bar still exists after 4.5 seconds and is gone after 5.5.
        Seconds(4.5f);
        Assert.Equal(0.25f, billboard.LifeBar!.Fill);
        Seconds(1);
        Assert.True(billboard.LifeBar == null);
        Assert.True(billboard.NameCard == null);

        Hit(slime, Me, eActionResultType.NormalAttack, 1);
        // Closing the bar by hand must take the name with it too, not just the normal end of its
        // time.
        billboard.CloseLifeBar();
        Seconds(1.1f);
        Assert.True(billboard.NameCard == null);
    }

    [Fact]
    public void Names_bars_and_bubbles_are_destroyed_with_their_zone()
    {
        var trader = Appear(Herbalist);
        trader.ChatMsg("Herbs!", eChatType.Normal);
        WorldCharacterBillBoard.SetPicking(Appear(Slime).uiBillboard);
        Hit(trader, Me, eActionResultType.NormalAttack, 1);
        // Collects the cards in the scene and the inactive ones in the pool. The list must be made
        // before the journey, as destroyed cards could not be found afterwards.
        var parts = Scenes.FindAll<WorldBillBoardCard>().Concat(ResourceManager.Instance.GetPoolRoot()!.AllInChildren<WorldBillBoardCard>(true)).ToList();
        Play(Stage.Travel(Village));
        Assert.All(parts, part => Assert.True(part == null));
        // The one bar left is that of the hero, whose billboard lives on in the new zone.
        Assert.Equal(1, ResourceManager.CountActiveMemory<WorldLifeBar>());
        Assert.True(Sees(Me.charAi.GetName()!));
    }

    [Fact]
    public void Damage_numbers_allocate_no_memory()
    {
        var billboard = Appear(Slime).uiBillboard!;
        long Play()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var amount = 1; amount <= 20; amount++)
                billboard.HandleDamageEvent(eActionResultType.NormalAttack, amount * 37, isCri: false, 0, default);
            for (var frame = 0; frame < 60; frame++)
            {
                // Runs backwards because a card may leave the list during its own frame, which
                // would make a forward loop skip the next one.
                for (var i = billboard.DamageCards.Count - 1; i >= 0; i--)
                    billboard.DamageCards[i].EachFrame();
            }
            // Read before Frames, so that what the engine allocates in a whole frame is not
            // counted.
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            Frames(1);
            return bytes;
        }
        // The first two runs fill pools and caches and are not judged. Only the third must
        // allocate nothing.
        Play();
        Play();
        Assert.Equal(0, Play());
    }
}
