using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.WorldDamageCard;

namespace ClientTests;

/// <summary>What floats over heads.</summary>
public sealed class BillboardTests : ActorGame
{
    [Fact]
    public void Names_show_within_thirty_metres_and_anywhere_while_picked()
    {
        var guest = Appear(Warrior, 29);
        var billboard = guest.uiBillboard!;
        Assert.True(Sees(guest.charAi.GetName()!));
        guest.GetLocomotion().Locate(Beside(31, 0), true);
        Seconds(1.1f);
        Assert.True(billboard.NameCard == null);

        WorldCharacterBillBoard.SetPicking(billboard);
        Seconds(2);
        Assert.True(billboard.NameCard != null && billboard.LifeBar != null && billboard.IsTargetCandidate);
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(billboard.Transform.Rotation, Camera.Main!.Transform.Rotation)), 0.001f);
        WorldCharacterBillBoard.ReleasePicking(null);
        Assert.True(billboard.NameCard == null && billboard.LifeBar == null && !billboard.IsTargetCandidate);
    }

    [Fact]
    public void Where_names_lie_on_each_other_the_nearer_shows_unless_the_other_is_picked()
    {
        var (near, far) = (Appear(Herbalist), Appear(Guard));
        Seconds(0.5f);
        var shown = near.uiBillboard!.IsNameShown ? near : far;
        var hidden = shown == near ? far : near;
        Assert.False(hidden.uiBillboard!.IsNameShown);
        WorldCharacterBillBoard.SetPicking(hidden.uiBillboard);
        Seconds(0.5f);
        Assert.True(hidden.uiBillboard.IsNameShown && !shown.uiBillboard!.IsNameShown);
        hidden.GetLocomotion().Locate(Beside(12, 0), true);
        Seconds(1.5f);
        Assert.True(shown.uiBillboard!.IsNameShown);
    }

    [Fact]
    public void Of_a_pack_of_enemies_one_is_named_and_that_is_the_target()
    {
        ZoneCharacterControl[] pack = [Appear(Slime, 6), Appear(Slime, 8), Appear(Slime, 10)];
        WorldCharacterBillBoard.showMonsterName = true;
        Zone.RefreshNamecardAllZCC();
        bool[] Named() => [.. pack.Select(slime => slime.uiBillboard!.IsNameShown)];
        Seconds(0.5f);
        Assert.Single(Named(), true);
        foreach (var target in pack)
        {
            WorldCharacterBillBoard.SetPicking(target.uiBillboard);
            Seconds(0.5f);
            Assert.Equal(pack.Select(slime => slime == target), Named());
        }
    }

    [Fact]
    public void A_name_that_the_HUD_would_cut_does_not_show_but_whoever_is_picked_is_heard()
    {
        var speaker = Appear(Warrior, 4);
        var guest = speaker.uiBillboard!;
        speaker.ChatMsg("안녕하세요!", eChatType.Normal);
        Seconds(0.5f);
        Assert.True(guest.IsNameShown && guest.ChatBox!.IsSeen);
        var plate = new SceneObject("plate", UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object).AddComponent<Sprite>();
        plate.SpriteName = "hud_chat";
        plate.SetSize(1920, 1080);
        Seconds(1.5f);
        Assert.False(guest.IsNameShown || guest.ChatBox!.IsSeen);
        WorldCharacterBillBoard.SetPicking(guest);
        Seconds(0.5f);
        Assert.True(!guest.IsNameShown && guest.ChatBox!.IsSeen);
        plate.Object.SetActive(false);
        Seconds(0.5f);
        Assert.True(guest.IsNameShown);
    }

    [Fact]
    public void Speech_lies_on_no_name_and_neighbours_speak_beside_each_other()
    {
        Seconds(5, 0.1f); // the name of the place lies there
        var crowd = Enumerable.Range(0, 12).Select(number =>
        {
            var guest = Appear(Warrior);
            guest.GetLocomotion().Locate(Beside(number % 4 * 2 - 3, number / 4 * 3 - 3), true);
            return guest;
        }).ToArray();
        Rect[] Names() => [.. crowd.Select(guest => guest.uiBillboard!).Where(billboard => billboard.IsNameShown).Select(billboard => billboard.NameArea(Camera.Main!))];
        Seconds(1);
        var before = Names();
        Me.ChatMsg("Who comes along to the old tombs tonight, before the gates close?", eChatType.Normal);
        Seconds(1);
        var speech = Me.uiBillboard!.ChatBox!.GoalArea(Camera.Main!);
        Assert.Contains(before, name => name.Overlaps(speech));
        Assert.DoesNotContain(Names(), name => name.Overlaps(speech));

        var neighbour = crowd[6];
        neighbour.GetLocomotion().Locate(Beside(0, 2), true);
        neighbour.ChatMsg("I would, gladly!", eChatType.Normal);
        Seconds(0.5f);
        var answer = neighbour.uiBillboard!.ChatBox!;
        Assert.True(answer.Area(Camera.Main!).Overlaps(speech));
        Assert.False(answer.GoalArea(Camera.Main!).Overlaps(speech));

        // A part of the HUD where it has gone, beside where it stood.
        Rect home = answer.Area(Camera.Main!), goal = answer.GoalArea(Camera.Main!);
        var plate = new SceneObject("plate", UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object).AddComponent<Sprite>();
        plate.SpriteName = "hud_chat";
        plate.SetSize(100, 1080);
        var middle = goal.X > home.X ? home.Right + 0.07f : home.X - 0.07f;
        plate.Transform.LocalPosition = new Vector3((middle - Screen.Aspect / 2) * 1080, 0, 0);
        Assert.True(goal.Overlaps(UIManager.AreaOf(plate)));
        Seconds(0.5f);
        Assert.False(answer.IsCovered || answer.GoalArea(Camera.Main!).Overlaps(UIManager.AreaOf(plate)));
    }

    [Fact]
    public void Speech_waits_where_only_the_side_of_the_picture_is_free_of_the_HUD()
    {
        var speaker = Appear(Warrior);
        speaker.ChatMsg("Who comes along to the old tombs tonight?", eChatType.Normal);
        Seconds(0.5f);
        var (bubble, camera) = (speaker.uiBillboard!.ChatBox!, Camera.Main!);
        // Below the HUD's own buttons at that side.
        var nearer = Me.Transform.Position - Vector3.Normalize(camera.Transform.Forward with { Y = 0 }) * 2;
        for (var side = 0f; side < 12 && bubble.Area(camera).Right < Screen.Aspect - 0.04f; side += 0.15f)
        {
            speaker.GetLocomotion().Locate(new VYRVector(nearer + camera.Transform.Right * side, 0, 0), true);
            Frames(1);
        }
        Seconds(0.2f);
        var home = bubble.Area(camera);
        Assert.False(bubble.IsCovered);
        var plate = new SceneObject("plate", UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object).AddComponent<Sprite>();
        plate.SpriteName = "hud_chat";
        plate.SetSize(100, 1080);
        plate.Transform.LocalPosition = new Vector3((home.X - 0.03f - Screen.Aspect / 2) * 1080, 0, 0);
        Seconds(0.5f);
        Assert.True(bubble.IsCovered);
    }

    [Fact]
    public void The_own_name_does_not_lie_below_the_speech_of_a_neighbour()
    {
        Seconds(5, 0.1f); // the name of the place lies there
        var (own, speaker) = (Me.uiBillboard!, Appear(Warrior));
        var eye = Camera.Main!.Transform;
        speaker.GetLocomotion().Locate(new VYRVector(Me.Transform.Position + eye.Right - Vector3.Normalize(eye.Forward with { Y = 0 }), 0, 0), true);
        Seconds(1.5f);
        Assert.True(own.IsNameShown);
        speaker.ChatMsg("Who comes along to the old tombs tonight?", eChatType.Normal);
        Seconds(0.5f);
        var speech = speaker.uiBillboard!.ChatBox!;
        Assert.True(speech.IsSeen && own.WholeArea(Camera.Main).Overlaps(speech.GoalArea(Camera.Main)));
        Assert.False(own.IsNameShown);
    }

    [Fact]
    public void A_name_gives_way_to_news_that_come_as_a_popup()
    {
        var guest = Appear(Warrior, 4).uiBillboard!;
        Seconds(0.5f);
        Assert.True(guest.IsNameShown);
        var banner = new SceneObject("banner", UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Popup3)!.Object).AddComponent<Sprite>();
        banner.SpriteName = "notice";
        banner.SetSize(1920, 1080);
        Seconds(0.5f);
        Assert.False(guest.IsNameShown);
        banner.Object.SetActive(false);
        Seconds(0.5f);
        Assert.True(guest.IsNameShown);
    }

    [Fact]
    public void A_name_that_moves_below_a_plate_is_gone_before_the_next_look()
    {
        const int FramesBetweenLooks = 6;
        var guest = Appear(Warrior, 4);
        guest.GetLocomotion().Locate(new VYRVector(At(-2), 0, 0), true);
        var plate = new SceneObject("plate", UIManager.Instance.GetUIPanel(UIManager.eUIPanelType.Widget)!.Object).AddComponent<Sprite>();
        plate.SpriteName = "hud_chat";
        plate.SetSize(960, 1080);
        plate.Transform.LocalPosition = new Vector3(500, 0, 0);
        Seconds(1);
        while (Clock.FrameCount % FramesBetweenLooks != 0)
            Frames(1);
        Assert.True(guest.uiBillboard!.IsNameShown);
        guest.GetLocomotion().Locate(new VYRVector(At(2), 0, 0), true);
        Frames(3);
        Assert.False(guest.uiBillboard.IsNameShown);

        static Vector3 At(float side)
        {
            var eye = Camera.Main!.Transform;
            return Me.Transform.Position + eye.Right * side + Vector3.Normalize(eye.Forward with { Y = 0 }) * 3;
        }
    }

    [Fact]
    public void A_name_shows_whole_beside_a_post_and_not_at_all_behind_a_wall()
    {
        var guest = Appear(Warrior, 6);
        var billboard = guest.uiBillboard!;
        Seconds(0.5f);
        Assert.True(billboard.IsNameShown);
        Assert.Equal(guest, AtName());
        var wall = WallBefore(billboard);
        wall.Transform.LocalScale = new Vector3(0.05f, 1, 1);
        Seconds(0.5f);
        Assert.True(billboard.IsNameShown);
        wall.Transform.LocalScale = new Vector3(4);
        Seconds(0.5f);
        Assert.False(billboard.IsNameShown);
        Assert.True(AtName() == null, "A name that nobody sees takes the click");
        WorldCharacterBillBoard.SetPicking(billboard);
        Seconds(0.5f);
        Assert.True(billboard.IsNameShown);

        ZoneCharacterControl? AtName()
        {
            var place = Camera.Main!.WorldToScreen(billboard.NameCard!.NameLine.Transform.Position);
            return ZoneCameraMain.Instance.GetComponent<CameraGestureControl>()!.PickScreenPosZcc(new Vector2(place.X, place.Y));
        }
    }

    [Theory]
    [InlineData(Slime, true)]
    [InlineData(Guard, false)]
    public void Behind_a_wall_only_the_mark_of_prey_shows(int characterId, bool shows)
    {
        var wanted = Appear(characterId, 4);
        wanted.SetNameCardMarker(eNameCardMarkerType.Quest);
        Seconds(0.5f);
        Assert.True(wanted.uiBillboard!.Indicator!.IsSeen);
        WallBefore(wanted.uiBillboard).Transform.LocalScale = new Vector3(4);
        Seconds(0.5f);
        Assert.Equal((false, shows), (wanted.uiBillboard.IsNameShown, wanted.uiBillboard.Indicator.IsSeen));
    }

    static MeshRenderer WallBefore(WorldCharacterBillBoard billboard)
    {
        var wall = new SceneObject("wall") { Layer = Layers.Background }.AddComponent<MeshRenderer>();
        wall.Mesh = new Mesh { Vertices = [new(-1, -1, 0), new(0, 2, 0), new(1, -1, 0)], Triangles = [0, 1, 2], Bounds = new Bounds(new Vector3(0, 0.5f, 0), new Vector3(1, 1.5f, 0)) };
        wall.Material = new Engine.Material("Wall", Shading.Unlit);
        wall.Transform.Position = Vector3.Lerp(Camera.Main!.Transform.Position, billboard.Transform.Position, 0.9f);
        wall.Transform.Rotation = Camera.Main.Transform.Rotation;
        return wall;
    }

    [Fact]
    public void The_place_of_a_name_has_room_for_its_emblem_and_in_a_fight_the_own_name_goes()
    {
        var (slime, own) = (Appear(Slime, 10), Me.uiBillboard!);
        Seconds(0.5f);
        Assert.True(own.IsNameShown && own.LifeBar!.IsSeen);
        var plain = own.NameArea(Camera.Main!);
        var emblem = own.NameCard!.Object.AllInChildren<UIEventObject>(true).Find(part => part.EventKey == "guild_emblem")!;
        emblem.Object.SetActive(true);
        var wide = own.NameArea(Camera.Main!);
        Assert.True(wide.X < plain.X && MathF.Abs(wide.Right - plain.Right) < 0.001f);
        emblem.Object.SetActive(false);

        WorldCharacterBillBoard.SetBattleTarget(slime.uiBillboard);
        Me.Model!.SetBattleAniState(true, false, true, true);
        Seconds(0.5f);
        Assert.Equal((false, true), (own.IsNameShown, own.LifeBar!.IsSeen));
        // Whoever has run away keeps his enemy, but not the fight.
        Me.Model.SetBattleAniState(false, false, true, true);
        Seconds(0.5f);
        Assert.True(own.IsNameShown);
    }

    [Fact]
    public void The_own_name_lies_on_nobodys_face()
    {
        var own = Me.uiBillboard!;
        Seconds(0.5f);
        Assert.True(own.IsNameShown);
        // Whoever stands behind the hero, as the camera sees it, looks out above his head.
        var (eye, me) = (Camera.Main!.Transform, Me.Transform.Position);
        var behind = Vector3.Normalize(eye.Forward with { Y = 0 });
        var guest = Appear(Warrior);
        for (float metres = 1.5f; metres < 8 && own.IsNameShown; metres += 0.5f)
        {
            guest.GetLocomotion().Locate(new VYRVector(me + behind * metres, 0, 0), true);
            Seconds(0.3f);
        }
        Assert.Equal((false, true), (own.IsNameShown, own.LifeBar!.IsSeen));
        guest.GetLocomotion().Locate(new VYRVector(me + Vector3.Transform(behind, Quaternion.CreateFromAxisAngle(Vector3.UnitY, 1.5f)) * 8, 0, 0), true);
        Seconds(1.5f);
        Assert.True(own.IsNameShown);
    }

    [Fact]
    public void A_billboard_that_a_scene_hides_stays_hidden_however_its_character_walks()
    {
        var guest = Appear(Warrior);
        guest.EnableRender(false);
        foreach (float east in new[] { 40, 2 })
        {
            guest.GetLocomotion().Locate(Beside(east, 0), true);
            Seconds(1.5f);
            Assert.True(guest.uiBillboard!.NameCard == null);
        }
        guest.EnableRender(true);
        Assert.True(Sees(guest.charAi.GetName()!));
    }

    [Theory]
    [InlineData("Shall we ride out this evening?", "Shall we ride out\nthis evening?")]
    [InlineData("twenty characters ok ", "twenty characters ok")]
    [InlineData("twenty characters ok, and more", "twenty characters\nok, and more")]
    [InlineData("星の村はいつも静かで、夜になると星がよく見えます。", "星の村はいつも静かで、夜になると星がよく\n見えます。")]
    [InlineData("NineteenCharacters!\U0001F600!", "NineteenCharacters!\n\U0001F600!")]
    public void A_bubble_breaks_between_words_where_it_can(string said, string shown) => Assert.Equal(shown, WorldChatBox.InputCarriageReturn(said));

    [Fact]
    public void A_scene_shows_no_bars_and_gives_the_picked_enemy_its_own_back()
    {
        var (picked, attacker) = (Appear(Slime, 4).uiBillboard!, Appear(Slime, 8));
        WorldCharacterBillBoard.SetPicking(picked);
        Assert.True(picked.LifeBar != null);
        GraphManager.Instance.SetHideCharacterBillboard(true);
        Hit(attacker, Me, eActionResultType.NormalAttack, 1);
        for (int second = 0; second < 7; second++)
        {
            Assert.True(attacker.uiBillboard!.LifeBar == null && attacker.uiBillboard.NameCard == null && picked.LifeBar == null && Me.uiBillboard!.LifeBar == null);
            Seconds(1);
        }
        GraphManager.Instance.SetHideCharacterBillboard(false);
        Seconds(1.5f);
        Assert.True(picked.LifeBar != null && picked.IsTargetCandidate && Me.uiBillboard!.LifeBar != null);
    }

    [Fact]
    public void A_pick_that_is_made_while_a_scene_plays_shows_at_its_end()
    {
        var (picked, dropped) = (Appear(Slime, 4).uiBillboard!, Appear(Slime, 8).uiBillboard!);
        WorldCharacterBillBoard.SetPicking(dropped);
        GraphManager.Instance.SetHideCharacterBillboard(true);
        WorldCharacterBillBoard.SetPicking(picked);
        Seconds(1.5f);
        Assert.All([picked, dropped], billboard => Assert.True(billboard.NameCard == null && billboard.LifeBar == null && !billboard.IsTargetCandidate));
        GraphManager.Instance.SetHideCharacterBillboard(false);
        Assert.True(picked.LifeBar != null && picked.IsTargetCandidate);
        Assert.True(dropped.LifeBar == null && !dropped.IsTargetCandidate);
    }

    [Fact]
    public void Each_kind_of_character_has_its_lines_and_markers()
    {
        var (trader, guard, elite, boss) = (Appear(Herbalist), Appear(Guard), Appear(EliteBoar), Appear(Boss));
        var card = trader.uiBillboard!.NameCard!;
        Assert.Equal((WorldNameCard.colorNPC, true), (card.NameLine.Color, card.UpperLine.Text.Length > 0));
        Assert.Single(trader.FindMarkerTransforms()!);
        Assert.Empty(guard.FindMarkerTransforms()!);

        trader.SetNameCardMarker(eNameCardMarkerType.Quest);
        var markers = trader.FindMarkerTransforms()!;
        Assert.Equal(64, markers[1].LocalPosition.Y - markers[0].LocalPosition.Y);

        Assert.Equal("", elite.uiBillboard!.NameCard!.NameLine.Text);
        WorldCharacterBillBoard.SetPicking(elite.uiBillboard);
        Assert.Equal(Localization.Get("UIElite"), elite.uiBillboard.NameCard.UpperLine.Text);
        WorldCharacterBillBoard.SetPicking(boss.uiBillboard);
        Assert.True(boss.uiBillboard!.NameCard == null && boss.uiBillboard.LifeBar != null && elite.uiBillboard.LifeBar == null);
    }

    [Fact]
    public void A_name_takes_the_colour_of_a_new_friend_enemy_or_companion_at_once()
    {
        Stage.Resident("Mirelle");
        Seconds(2);
        var name = ZoneManager.Instance.FindCharacterByZid(Stage.Named("Mirelle").Id)!.uiBillboard!.NameCard!.NameLine;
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
    public void A_strangers_guild_shows_while_picked_and_never_with_the_emblem_of_another()
    {
        var guest = AppearInFull(Record(Warrior, change: record => (record.guildId, record.guildName, record.emblemId) = (7, "[b]Owls", 3)));
        var card = guest.uiBillboard!.NameCard!;
        Assert.True(card.UpperLine.Text == "" && card.Emblem == null);
        WorldCharacterBillBoard.SetPicking(guest.uiBillboard);
        Assert.True(card.UpperLine is { Text: "[b]Owls", ReadsMarkup: false } && card.Emblem != null);

        Update(guest, eDirtyFlag.GuildEmblem | eDirtyFlag.Chao, new() { emblemId = 9999, chao = 100_000 });
        Assert.True(card.UpperLine.Text == "[b]Owls" && card.Emblem == null);
        Assert.Equal(WorldNameCard.colorChao1, card.NameLine.Color);
        Update(guest, eDirtyFlag.Purple, new() { purple = true });
        Assert.Equal(WorldNameCard.colorPurple, card.NameLine.Color);
        WorldCharacterBillBoard.ReleasePicking(null);
        Assert.Equal("", card.UpperLine.Text);

        GameConfig.Account!.clientSave.showGuild = WorldCharacterBillBoard.showGuild = true;
        ZoneManager.Instance.RefreshNamecardAllZCC();
        Assert.Equal("[b]Owls", card.UpperLine.Text);
    }

    [Fact]
    public void A_line_breaks_after_twenty_characters_and_goes_and_an_emoji_loads_only_its_own_picture()
    {
        var billboard = Me.uiBillboard!;
        Me.ChatMsg("[ff0000]" + new string('a', 45), eChatType.Normal);
        Assert.Equal([20, 20, 5], billboard.ChatBox!.Text.Split('\n').Select(line => line.Length));
        Seconds(5.7f);
        Assert.True(billboard.ChatBox != null);
        Seconds(0.2f);
        Assert.True(billboard.ChatBox == null);

        Me.ChatMsg("a/b emoji_sad", eChatType.Normal);
        Assert.Same(ResourceManager.GetAsset<Texture>("UI/Emoji/emoji_sad"), billboard.EmojiBox!.Picture);
        Me.ChatMsg("to all the world", eChatType.World);
        Assert.True(billboard.EmojiBox == null && billboard.ChatBox == null);
    }

    [Fact]
    public void Results_show_as_their_kind_of_card_and_only_those_that_concern_the_player()
    {
        var (slime, guest) = (Appear(Slime), Appear(Warrior));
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
            Seconds(1);
            Assert.Equal(0, ResourceManager.CountActiveMemory<WorldDamageCard>());
        }
    }

    [Fact]
    public void Numbers_that_come_together_do_not_lie_on_each_other()
    {
        var dying = Appear(Slime, 7);
        var (slime, other) = (Appear(Slime, 6).uiBillboard!, dying.uiBillboard!);
        Seconds(0.5f);
        for (var amount = 1; amount <= 4; amount++)
        {
            // The blows that follow the deadly one are shown too.
            if (amount == 2)
                ZoneManager.Instance.RemoveCharacter(dying, 5);
            slime.HandleDamageEvent(eActionResultType.NormalAttack, amount * 411, false, 0, default);
            other.HandleDamageEvent(eActionResultType.SkillDamage, amount * 1234, true, 0, default);
        }
        var areas = slime.DamageCards.Concat(other.DamageCards).Where(card => card.damageType != eDamageType.Critical_I).Select(card => card.Area(Camera.Main!)).ToArray();
        Assert.All(areas, (area, index) => Assert.DoesNotContain(areas[..index], before => before.Overlaps(area)));
    }

    [Fact]
    public void A_number_stands_clear_of_a_name_with_two_lines()
    {
        var boar = Appear(EliteBoar, 6).uiBillboard!;
        Seconds(0.5f);
        Assert.True(boar.IsNameShown);
        for (var blow = 0; blow < 8; blow++)
        {
            boar.HandleDamageEvent(eActionResultType.SkillDamage, 1284, true, 0, default);
            Assert.False(boar.DamageCards[0].Area(Camera.Main!).Overlaps(boar.NameArea(Camera.Main!)));
            Seconds(1);
        }
    }

    [Fact]
    public void A_number_drifts_as_far_at_any_frame_rate()
    {
        var billboard = Appear(Slime).uiBillboard!;
        float Rise(float frame)
        {
            Seconds(2, frame);
            billboard.HandleDamageEvent(eActionResultType.NormalAttack, 5, false, 0, default);
            var card = billboard.DamageCards[0].Transform;
            var start = card.Position;
            Frames((int)MathF.Round(0.7f / frame), frame);
            return Vector3.Distance(start, card.Position);
        }
        Assert.InRange(Rise(1f / 20) / Rise(1f / 60), 0.85f, 1.15f);
    }

    [Fact]
    public void An_attacker_has_a_bar_for_some_seconds_and_a_bar_that_is_closed_early_leaves_no_reason_to_show()
    {
        var slime = Appear(Slime, 35);
        var billboard = slime.uiBillboard!;
        Hit(slime, Me, eActionResultType.NormalAttack, 1);
        Update(slime, eDirtyFlag.HP, new() { curHP = 250 });
        Seconds(4.5f);
        Assert.Equal(0.25f, billboard.LifeBar!.Fill);
        Seconds(1);
        Assert.True(billboard.LifeBar == null && billboard.NameCard == null);

        Hit(slime, Me, eActionResultType.NormalAttack, 1);
        billboard.CloseLifeBar();
        Seconds(1.1f);
        Assert.True(billboard.NameCard == null);
    }

    [Fact]
    public void No_part_outlives_its_zone()
    {
        var trader = Appear(Herbalist);
        trader.ChatMsg("Herbs!", eChatType.Normal);
        WorldCharacterBillBoard.SetPicking(Appear(Slime).uiBillboard);
        Hit(trader, Me, eActionResultType.NormalAttack, 1);
        var parts = Scenes.FindAll<WorldBillBoardCard>().Concat(ResourceManager.Instance.GetPoolRoot()!.AllInChildren<WorldBillBoardCard>(true)).ToList();
        Play(Stage.Travel(Village));
        Assert.All(parts, part => Assert.True(part == null));
        Assert.Equal(1, ResourceManager.CountActiveMemory<WorldLifeBar>());
        Assert.True(Sees(Me.charAi.GetName()!));
    }

    [Fact]
    public void Numbers_in_flight_leave_no_garbage()
    {
        var billboard = Appear(Slime).uiBillboard!;
        long Play()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int amount = 1; amount <= 20; amount++)
                billboard.HandleDamageEvent(eActionResultType.NormalAttack, amount * 37, false, 0, default);
            for (int frame = 0; frame < 60; frame++)
            {
                for (int i = billboard.DamageCards.Count - 1; i >= 0; i--)
                    billboard.DamageCards[i].EachFrame();
            }
            long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            Frames(1);
            return bytes;
        }
        Play();
        Play();
        Assert.Equal(0, Play());
    }
}
