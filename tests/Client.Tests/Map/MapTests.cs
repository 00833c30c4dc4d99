/*
 * Drives the map window, its icons, gates and teleporters as a player would, then checks what is
 * drawn, where the hero walks and which packets leave the client. Most tests enter with a Hero,
 * open the map, press widgets by name and let frames run before they assert, because the UI
 * answers input only over the next frames. Walks start from GoTo or GoToQuest and need Pass or
 * Until to progress. Icons are looked up again through Marks after a change, since the map reuses
 * icon objects.
 */
using System.Numerics;
using System.Xml.Linq;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public class MapTests : MapGame
{
    const int CampMap = 7, Hill = 9, RobbersWood = 15;
    const string Dot = "common_icon_map_pathPoint", Flag = "common_icon_map_pathPointEnd";

    /// <summary>
    /// Shared by several tests, which vary it through "with" copies and so leave this instance
    /// unchanged.
    /// </summary>
    static readonly Hero InTheMeadow = new() { Level = 30, ZoneId = Meadow, At = new Vector2(90, 200) };

    [Fact]
    public void Every_map_in_the_tables_has_the_centre_and_width_of_its_drawn_chart()
    {
        Enter();
        // Without its own attributes a chart takes its middle and breadth from the zone: a width
        // of 400 gives "200 200" and 400. A part is appended to the file name after an underscore,
        // which is how a second chart in one file gets its own name.
        var charts = (from file in Directory.GetFiles(System.IO.Path.Combine(LooseContent.Find()!, "zones"), "*.xml")
                      let zone = XElement.Load(file)
                      from chart in zone.Elements("chart")
                      let name = System.IO.Path.GetFileNameWithoutExtension(file) + (chart.Attribute("part") is { } part ? $"_{part.Value}" : "")
                      let width = (float)zone.Attribute("width")!
                      select (name, middle: (string?)chart.Attribute("at") ?? $"{width / 2} {width / 2}", breadth: (float?)chart.Attribute("breadth") ?? width)).ToList();
        var tables = DataManager.Instance;
        // mapScale is 1024 divided by the breadth, so 2.56 turns back into 400, and rounding
        // absorbs the float error. Both sides are sorted and compared whole, so a chart without a
        // table row fails as much as a row without a chart. Middles are compared as text and must
        // be written alike.
        Assert.Equal(charts.Order(), tables.loaderMapData._mapData!.Values
            .Select(map => (map.mapFileName!, $"{map.zoneMapCenterPositionX} {map.zoneMapCenterPositionY}", MathF.Round(1024 / map.mapScale))).Order());
        foreach (var zone in tables.loaderZoneSetting._zoneSettingDataDict!.Values.Where(zone => zone.useMap))
            Assert.Equal(zone.navName, tables.GetMapData(zone.mapId)!.mapFileName);
    }

    [Fact]
    public void The_map_of_the_village_marks_every_NPC_of_the_shown_types()
    {
        Enter();
        Look();
        var shown = Player.Zone.Actors.Where(static actor => actor.Row is { Type: eCharacterStatType.Npc } row && Map.NpcTypes.Contains(row.Npc!.npcType));
        var marked = Marks.Select(static mark => mark.mapUIData?.characterId ?? 0);
        // Checks one direction only: marks beyond the shown NPCs are allowed. Except works on
        // sets, so several actors with one characterId need just one mark.
        Assert.Empty(shown.Select(static actor => actor.Record.characterId).Except(marked));
    }

    [Fact]
    public void The_map_opens_on_the_hero_and_zooms_about_its_middle()
    {
        EnterAndLook(InTheMeadow with { At = new Vector2(200, 200) });
        var arrow = Assert.Single(MarksWith("icon_player"));
        var hero = Me.GetCharacterAi().position with { Y = 0 };
        Assert.True(Map.GetMapCenterPos().Distance2D(hero) < 0.5f);
        Assert.True(Vector2.Distance(CenterOf(arrow.Object), CenterOf(Map.Object)) < 30);

        var scale = Map.scale;
        Press("btn_mapscale2");
        // One press doubles the scale and takes the magnification to 4, so the map had opened at 2
        // if both grow together. The hero must stay in the middle by both conversions, the map's
        // own centre and the world position under the panel's middle.
        Assert.Equal((4, scale * 2), (Map.magnification, Map.scale));
        Assert.True(Map.GetMapCenterPos().Distance2D(hero) < 0.5f);
        Assert.True(Map.GetWorldPositionByScreenPosition(Map.panelSize / 2).Distance2D(hero) < 0.5f);

        // The world's corner cannot be brought to the middle without showing space beyond the
        // picture, so the map stops with that corner in the panel's corner.
        Map.SetCenterPosition(Vector3.Zero);
        Assert.True(Map.GetWorldPositionByScreenPosition(Point.zero).Length() < 0.5f, "The picture's corner stays in the panel's");
        // A magnification of 0 is ignored and the previous 4 stays.
        Map.magnification = 0;
        Assert.Equal(4, Map.magnification);
    }

    [Fact]
    public void The_wheel_zooms_about_the_pointer_and_a_tap_on_the_ground_sends_the_hero_there()
    {
        EnterAndLook(InTheMeadow with { At = new Vector2(200, 200) });
        var pixel = CenterOf(Map.Object) + new Vector2(90, 40);
        Input.FeedPointer(pixel);
        Frames(1);
        // Taken before any zoom as the reference for all that follows. The pointer needs one frame
        // to arrive before the touched position can be read.
        var place = Map.GetTouchedWorldPosition();
        // The first notch goes to 4, the second must stay there as the upper limit, and one notch
        // back gives 2. After each, the ground under the pointer may have shifted by less than 1.
        foreach (var (notches, magnification) in new[] { (1, 4), (1, 4), (-1, 2) })
        {
            Input.FeedWheel(notches);
            Frames(2);
            Assert.Equal(magnification, Map.magnification);
            Assert.True(Map.GetTouchedWorldPosition().Distance2D(place) < 1);
        }
        Press(pixel);
        Frames(10);
        // The last corner is where the walk will end. It can be compared with the place read
        // before zooming only because the zoom kept that place under the pointer.
        Assert.True(Me.GetLocomotion().Corners[^1].clampedPosition.Distance2D(place) < 2);
        Assert.Single(MarksWith(Flag));
    }

    [Fact]
    public void A_gate_waits_until_the_typed_chat_message_is_sent()
    {
        Enter(new Hero { Level = 30, At = new Vector2(184, 100) });
        WidgetHudChatExpand.StartTyping();
        Input.FeedText("I am at the gate");
        Pass(0.1f);
        // Leads from x 184 to about 196, into the gate to the meadow. The hero must still be in
        // the village after the wait, because the open chat input holds the gate back until Enter
        // sends the text.
        ZonePlayer.Instance.CommandMove(eMoveMethod.AutoLong, Me.Transform.Position + new System.Numerics.Vector3(12, 0, 0), auto: false);
        Pass(6);
        Assert.Equal(Village, Player.Zone.Id);
        Press(Key.Enter);
        Until(() => Stage.IsPlaying && Player.Zone.Id == Meadow);
    }

    [Fact]
    public void Choosing_a_destination_on_the_map_ends_a_quest_walk()
    {
        const int guide = 2008, talk = 10011;
        Enter(new Hero { Level = 35, At = new Vector2(100, 90), Prepare = saved => saved.Quests = [new Quest { questId = talk }] });
        // The quest walk must be under way before the map is used, or there would be nothing for
        // the new destination to end. If it went on or resumed, the hero would not be within 7 of
        // the guide at the end.
        GoToQuest(talk);
        Pass(0.5f);
        GoTo(guide);
        Pass(15);
        Assert.True(Me.Transform.Position.Distance2D(Zone.FindCharacterByCharId(guide)!.Transform.Position) < 7);
    }

    [Fact]
    public void Four_buttons_on_the_map_show_other_zones_with_their_destinations()
    {
        EnterAndLook();
        // Picks an entry first, so that the checks for the disabled teleport button also cover a
        // change of zone with something picked.
        Press("ListCardHuntInfo00");
        foreach (var (button, zone) in new[] { ("btn_wTwilight", Meadow), ("btn_wUnterden", Forest), ("btn_wHermon", 4), ("btn_wHasta", Village) })
        {
            Press(button);
            Assert.Equal((zone, false), (Map.currentZoneId, Map.isSubMap));
            Assert.Single(ScreenQuery.Objects("btn_teleport_disable"));
            // Rows are matched by id and sorted on both sides: the list must hold exactly the
            // zone's teleport destinations, in whatever order.
            var places = DataManager.Instance.loaderMapUI.GetZoneMapData(zone).FindAll(static row => row.IsTeleport());
            var listed = UIManager.Shown<WindowMap>()!.GetCardMapHuntInfo().Object.AllInChildren<ListCardHuntInfo>().Select(static card => card.mapUIData!);
            Assert.Equal(places.Select(static row => row.id).Order(), listed.Select(static row => row.id).Order());
        }
    }

    [Fact]
    public void A_walk_to_a_map_icon_ends_about_five_metres_before_it()
    {
        Enter(new Hero { Level = 10, At = new Vector2(88, 120) });
        Look();
        // Keeps the data rows and not the icons, because the map may close and reopen between
        // walks and icon objects can then serve other rows. Marks without a character look up id
        // 0, and a missing or unpickable character fails the pattern and drops out.
        foreach (var goal in Marks.Where(static mark => DataManager.Instance.GetCharacterStatData(mark.mapUIData?.characterId ?? 0) is { IsNotPickable: false })
            .Select(static mark => mark.mapUIData!).ToList())
        {
            if (WindowMap.OpenMap == null)
                Look();
            UIEvents.Click(Marks.Single(mark => mark.mapUIData == goal).GetUIEventObjectMust<Widget>(CardMapZoneIcon.BtnTownIconUIKey).Object);
            Frames(20);
            Press("PopUpMessageBox/btn_ok2");
            // The first ten rounds run whatever the state is, since the hero may still be idle
            // before the walk begins. After that Idle means arrival, and 300 rounds without it, or
            // a message that the hero cannot move, fail the test.
            for (var waited = 0; waited < 10 || ZonePlayer.Instance.currentState != ZonePlayer.eState.Idle; waited++)
            {
                Assert.True(waited < 300 && !Sees("UIBattleMsgNoMove"), $"{goal.name}: {Me.Transform.Position}");
                Pass(0.1f);
            }
            var place = Me.Transform.Position;
            Assert.True(place.Distance2D(goal.Place) is > 4 and < 7, $"{goal.name}: {place}");
            // For a portal the stop must also be unambiguous: of all marks with data, the goal
            // itself has to be the nearest to the hero.
            if (goal.name!.StartsWith("PortalTo", StringComparison.Ordinal))
                Assert.Equal(goal, Marks.Where(static mark => mark.mapUIData is not null).MinBy(mark => place.Distance2D(mark.mapUIData!.Place))!.mapUIData);
        }
    }

    /// <summary>
    /// Each row gives the gate's characterId, the hero's zone, x and z there, and the zone that the
    /// gate leads to.
    /// </summary>
    [Theory]
    [InlineData(3101, Village, 170, 100, Meadow)]
    [InlineData(3102, Village, 30, 100, Hill)]
    [InlineData(3103, Meadow, 30, 200, Village)]
    [InlineData(3104, Meadow, 370, 200, Forest)]
    [InlineData(3105, Forest, 30, 200, Meadow)]
    [InlineData(3106, Forest, 206, 365, Tombs)]
    [InlineData(3110, Forest, 325, 50, RobbersWood)]
    public void A_walk_to_a_gate_on_the_map_leads_into_the_next_region_once_the_map_is_closed(int gate, int zone, float x, float z, int next)
    {
        const int SlimeHunt = 10022;
        GameConfig.Edition = eEdition.Age18;
        Enter(new Hero { Level = next == Hill ? (short)5 : (short)30, ZoneId = zone, At = new Vector2(x, z) });
        // Begins the story, without which the gate to the hill stays closed.
        Stage.GiveQuest(SlimeHunt);
        GoTo(gate);
        // Gives the hero time to reach the gate. While the map is open the gate must not take him
        // through, so the zone is still the old one here and changes only after the map is closed.
        Pass(8);
        Assert.Equal(zone, Player.Zone.Id);
        Press("PopupTopbar/btn_close");
        // This gate asks for a confirmation before it lets the hero in, while the others open
        // without one.
        if (next == RobbersWood)
            Press("PopUpMessageBox/btn_ok2");
        Until(() => Stage.IsPlaying && Player.Zone.Id == next);
    }

    [Fact]
    public void Names_that_would_overlap_are_left_out_until_a_closer_look()
    {
        EnterAndLook();
        // Counts only labels that are really drawn with text, so names hidden to avoid an overlap
        // drop out of the number.
        int CountNames() => Map.Object.AllInChildren<Label>().Count(label => label is { Enabled: true, Object.ActiveInHierarchy: true, Text.Length: > 0 });
        Map.magnification = 1;
        Frames(2);
        var crowded = CountNames();
        Assert.DoesNotContain(Proofreader.Read(), flaw => flaw.Fault.StartsWith("lies under", StringComparison.Ordinal));
        Map.magnification = 4;
        Frames(2);
        // Icons lie further apart at 4 than at 1 while the names need the same room, so more of
        // them must fit. The two frames after each change let the map lay out its names again.
        Assert.True(CountNames() > crowded);
    }

    [Theory]
    [InlineData(0)] // the whole meadow, with gates at its edges
    [InlineData(CampMap)] // has the icons of the whole meadow too, most of them beyond its edge
    public void Names_of_places_on_the_map_stay_whole_and_others_out_of_sight(int subMapId)
    {
        EnterAndLook(InTheMeadow);
        Map.SetZoneMap(Meadow, subMapId);
        Frames(2);
        var edge = Map.GetUIEventObjectMust<Widget>("tex_Map").LocalRect.Width / 2;
        // Measures in the map's local units from its middle, so one comparison with half the width
        // covers the left and the right edge.
        float DistanceFromMiddle(Component part) => Math.Abs(Map.Transform.InversePoint(part.Transform.Position).X);
        var names = (from icon in Marks
                     from name in icon.Object.AllInChildren<Label>()
                     where name is { Enabled: true, Text.Length: > 0 }
                     select (name.Text, IsOnMap: DistanceFromMiddle(icon) <= edge, Middle: DistanceFromMiddle(name), HalfWidth: name.OwnSize.X / 2)).ToList();
        // Without this, a map with no name on it would pass the check below, which is satisfied by
        // an empty list.
        Assert.Contains(names, static name => name.IsOnMap);
        // With an edge of 256, a name centred at 240 and 30 wide to each side would reach 270 and
        // fail, though its icon is on the map. For an icon beyond the edge the middle of its name
        // must be beyond it too.
        Assert.All(names, name => Assert.True(name.IsOnMap ? name.Middle + name.HalfWidth <= edge + 0.1f : name.Middle > edge, $"{name}, edge {edge}"));
    }

    [Fact]
    public void Dots_and_a_name_show_where_players_may_attack_each_other()
    {
        EnterAndLook(new Hero { Level = 30, ZoneId = Forest });
        var dell = DataManager.Instance.GetAreaData(Forest, 1500)!.Single();
        void AssertOutlined()
        {
            // The outline and the name use the same sprite, so the label tells them apart: dots
            // with an empty label form the outline, and exactly one other mark carries the area's
            // name.
            var dots = MarksWith(Dot).ToLookup(static dot => dot.GetLabel("lbl_areaZoneName1") == "");
            Assert.Equal(Localization.Get("Area_3_1500"), Assert.Single(dots[false]).GetLabel("lbl_areaZoneName1"));
            Assert.True(dots[true].Count() > 30);
            Assert.DoesNotContain(dots.SelectMany(static dot => dot), static dot => ColorOf(dot) == Color.White);
            // The area is a rectangle given by two opposite corners. A dot belongs to the outline
            // if its x is within 1 of the left or right side, or its z within 1 of the lower or
            // upper one.
            Assert.All(dots[true], dot => Assert.True(
                Math.Min(Math.Abs(dot.originalWorldPosition.X - dell.leftBottom.X), Math.Abs(dot.originalWorldPosition.X - dell.rightTop.X)) < 1
                || Math.Min(Math.Abs(dot.originalWorldPosition.Z - dell.leftBottom.Z), Math.Abs(dot.originalWorldPosition.Z - dell.rightTop.Z)) < 1));
        }
        AssertOutlined();
        // Pressing this filter must leave the dots and the name as they are.
        Press("btn_check2");
        AssertOutlined();
        Map.SetZoneMap(Meadow, 0, fitPanel: true, fitPanelWithMaintainAspect: true);
        Assert.Empty(MarksWith(Dot));
        // The dots were tinted, and icons are reused, so a colour that is not reset would show up
        // on the marks of the next zone.
        Assert.DoesNotContain(Marks.FindAll(static mark => mark.GetVisible("spr_icon")), static mark => ColorOf(mark) != Color.White);

        static Color ColorOf(CardMapZoneIcon mark) => mark.GetUIEventObjectMust<Sprite>("spr_icon").Color;
    }

    [Fact]
    public void A_camp_has_its_own_map_which_opens_first_if_the_hero_is_there()
    {
        EnterAndLook(InTheMeadow);
        var whole = Map.scale;
        Press("ListCardHuntInfo03", "btn_plus2");
        Assert.Equal(whole * 2, Map.scale);
        Assert.Single(MarksWith("common_icon_map_boss_field"));
        // The camp's map is shown at twice the scale of the whole zone and offers no further zoom,
        // so the button must be gone.
        Assert.Empty(ScreenQuery.Objects("btn_mapscale2"));
        Press("WindowMap/btn_back");
        Assert.Equal(whole, Map.scale);

        // The first press comes before the gold is given, so the price is confirmed only on the
        // second. The whole 200 must be spent, as the gold is 0 afterwards.
        Press("btn_teleport");
        Stage.Give(Gold, 200);
        Press("btn_teleport", "PopUpPrice/bt_Ok2");
        Pass(3);
        Assert.Equal((0, CampMap), (Mine.gold, SceneLoader.Instance.GetZoneData()!.GetAreaSettingDataByPosition(Me.GetCharacterAi().position)!.mapId));
        Look();
        // The back button leads from a camp's map to the whole zone, so its presence shows that
        // the camp's map opened first.
        Assert.Single(ScreenQuery.Objects("WindowMap/btn_back"));
    }

    [Fact]
    public void A_double_click_on_the_world_map_opens_a_zone_map_but_starts_no_walk()
    {
        Enter();
        Look(WindowMap.eMapTab.WorldMap);
        // The pixel is kept because the world map gives way to the zone map after the first press.
        // The second press then lands on open ground at the same spot, where a single tap would
        // normally start a walk.
        var land = CenterOf(ScreenQuery.Objects("btn_mapopen_village").Single());
        Press(land);
        Press(land);
        Frames(10);
        Assert.Equal(Village, Map.currentZoneId);
        Assert.True(Me.GetLocomotion().IsStop);
        Assert.Empty(MarksWith(Flag));
    }

    [Fact]
    public void Map_filters_hide_icons_and_list_entries_of_another_zone()
    {
        Enter();
        Look(WindowMap.eMapTab.WorldMap);
        Press("btn_mapopen_has");
        Assert.Equal(Forest, Map.currentZoneId);
        Assert.Empty(MarksWith("icon_player"));
        Assert.Equal(eMapUIIconType.basecamp, UIManager.Find<WindowMap>()!.GetFirstCardHuntInfo()!.mapUIData!.iconType);

        // Hiding the base camps removes the first list entry, so the selection has to move on to a
        // hunting area.
        Press("btn_check4");
        Assert.DoesNotContain(Marks, mark => mark.mapUIData?.iconType == eMapUIIconType.basecamp);
        Assert.Equal(eMapUIIconType.huntingArea, CardMapZoneIcon.selectedIcon!.mapUIData!.iconType);

        // With these filters used as well, nothing is left to select. The teleport button then
        // only shows a message, and no request may be sent.
        Press("btn_check2", "btn_check3", "btn_teleport_disable");
        Assert.Equal((null, Localization.Get("UITeleportSelectDestination")), (CardMapZoneIcon.selectedIcon, ToastMessage));
        Assert.Empty(Sent<CS_MapTeleportMove>());
    }

    [Fact]
    public void The_back_key_closes_a_popup_over_the_map_without_changing_the_map()
    {
        Enter();
        Stage.Give(Gold, 5000);
        Look(WindowMap.eMapTab.WorldMap);
        Press("btn_mapopen_meadow", "ListCardHuntInfo02");
        var before = Picked();
        // Makes sure that an icon is selected, since otherwise the comparisons after each popup
        // could not show a lost selection.
        Assert.NotNull(before.Mark);
        BackFrom<PopUpPrice>("btn_teleport");
        BackFrom<PopupMapIconGuide>("btn_legend");

        Press(PopupMenuSide.GetCardMenuSide((int)WindowMap.eMapTab.Memory)!, "btn_tab");
        Frames(20);
        // The other tab changes the state, so it is taken again. BackFrom reads this variable when
        // it runs and thus compares with the new value.
        before = Picked();
        BackFrom<PopupInputMemory>("ListCardMemory00");

        void BackFrom<T>(string opener) where T : UIBase
        {
            Press(opener);
            Assert.NotNull(UIManager.Shown<T>());
            // The first press only takes the focus from the text field.
            if (GameManager.IsTyping)
                PressBack();
            PressBack();
            Frames(20);
            Assert.Null(UIManager.Shown<T>());
            Assert.Equal(before, Picked());
        }

        // Identifies the icon by the id of its row, as the object itself may be reused. The middle
        // is included so that a scrolled map counts as changed.
        static (WindowMap.eMapTab Tab, int Land, int? Mark, Vector3 Middle) Picked() =>
            (WindowMap.instance!.mapTab, Map.currentZoneId, CardMapZoneIcon.selectedIcon is { } icon ? icon.mapUIDataId : null, Map.GetMapCenterPos());
    }

    [Fact]
    public void Only_map_icons_of_the_current_zone_start_a_walk()
    {
        EnterAndLook(InTheMeadow);
        Map.SetZoneMap(Forest, 0, fitPanel: true, fitPanelWithMaintainAspect: true);
        // The map shows the forest while the hero stands in the meadow, so the tap must not bring
        // up the question about a walk.
        TapMark(53);
        Assert.False(Sees(Localization.Get("UI_Teleport_Popup_Msg2")!));

        Map.SetPlayerCenter();
        TapMark(53);
        // Changes the shown zone while the question is still open. The confirmed walk must still
        // lead to the place in the hero's own zone, near 187 and 127.
        Map.SetZoneMap(Forest, 0, fitPanel: true, fitPanelWithMaintainAspect: true);
        Press("btn_ok2");
        Assert.True(Me.GetLocomotion().Corners[^1].clampedPosition.Distance2D(new Vector3(187, 0, 127)) < 10);
        Press("PopupTopbar/btn_close");
        Look();
        // The flag and dots must be drawn again for a walk that was already under way when the map
        // was opened.
        Assert.Single(MarksWith(Flag));
        Assert.NotEmpty(MarksWith(Dot));

        void TapMark(int rowId)
        {
            // Hands the click straight to the icon, so the tap works even where the pointer could
            // not reach it.
            Marks.Single(mark => mark.mapUIDataId == rowId).OnUIEvent("spr_zoneIcon2_s", UIEventType.Click, null!);
            Frames(20);
        }
    }

    [Fact]
    public void Movement_keys_do_nothing_while_the_map_is_open()
    {
        EnterAndLook(InTheMeadow with { At = new Vector2(200, 200) });
        Press(CenterOf(Map.Object) + new Vector2(30, 0));
        Assert.Single(MarksWith(Flag));
        Pass(10);
        // The flag disappears on arrival. The hero must stand still before his position is
        // recorded, or the rest of the walk would look like an effect of the key.
        Assert.Empty(MarksWith(Flag));

        var start = Me.GetCharacterAi().position;
        Input.FeedKey(Key.W, down: true);
        Frames(30);
        Assert.Equal(start, Me.GetCharacterAi().position);
        Input.FeedKey(Key.W, down: false);
    }

    /// <summary>
    /// Dots are 40 apart, counted back from the end: 100 gives 60 and 20. None falls on the start,
    /// so 80 gives only 40, and 40 gives none. A corner at 50 does not restart the count. With half
    /// of 200 already passed, dots below 100 are left out, which leaves 160 and 120.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 100 }, 0, new[] { 60, 20 })]
    [InlineData(new[] { 0, 80 }, 0, new[] { 40 })]
    [InlineData(new[] { 0, 40 }, 0, new int[0])]
    [InlineData(new[] { 0, 50, 80 }, 0, new[] { 40 })]
    [InlineData(new[] { 0, 200 }, 0.5f, new[] { 160, 120 })]
    public void Dots_of_a_path_on_the_map_are_spaced_evenly_from_its_end(int[] corners, float passed, int[] dots)
    {
        EnterAndLook();
        // The small shift keeps float error from turning 60 into 59.99, which the cast to int
        // below would cut to 59.
        var places = corners.Select(x => Map.GetWorldPositionByUIPosition(new Point(x, 0)) + new Vector3(0.01f, 0, 0));
        Map.DrawPath([.. places.Select(place => new NNInfo { clampedPosition = place })], 1, passed, addLastIcon: true);
        Assert.Equal(dots, MarksWith(Dot).Select(dot => (int)dot.Transform.LocalPosition.X).OrderDescending());
    }

    [Fact]
    public void A_reused_map_icon_keeps_no_state_of_its_previous_use()
    {
        EnterAndLook();
        UIManager.Find<WindowMap>()!.StartTutorialMapMoveToWarehouse();
        Frames(40);
        var keeper = UIManager.Find<WindowMap>()!.FindTutorialMapMoveToWarehouseTargetCard()!;
        Assert.Equal(Keeper, keeper.mapUIData!.characterId);
        // Selects the icon so that removing it has a selection to clear, besides its data and its
        // role in the tutorial.
        CardMapZoneIcon.selectedIcon = keeper;

        Map.RemoveIcon(keeper.ID);
        // The icon just removed is the next one handed out. Assert.Same proves the reuse, without
        // which the checks after it would say nothing about leftover state.
        Assert.Same(keeper, Map.AddMovingIcon(Me, "icon_siege_crown", 0));
        Assert.Equal((false, null, null), (keeper.isWarehouse, keeper.mapUIData, CardMapZoneIcon.selectedIcon));
        Assert.Null(UIManager.Find<WindowMap>()!.FindTutorialMapMoveToWarehouseTargetCard());

        Map.RemoveIcon(keeper.ID);
        Assert.Same(keeper, Map.AddIconByUIPosition(new Point(7, 9), Dot));
        Frames(2);
        // In its previous use the icon followed the hero. If that were kept, the two frames would
        // move it away from 7 and 9.
        Assert.Equal(new Vector3(7, 9, 0), keeper.Transform.LocalPosition);
    }

    [Fact]
    public void The_map_shows_party_and_guild_members_and_those_in_both_only_once()
    {
        Enter(new Hero { Level = 30 });
        Stage.FoundGuild("Owls");
        Stage.GuildMate("Ilse");
        Stage.GuildMate("Bram");
        // Bram is in both the guild and the party and must appear only as a party member, which
        // leaves Ilse as the single guild icon.
        Stage.Companion("Bram");
        Look();
        Pass(6);
        Assert.Equal((1, 1), (MarksWith("icon_user_party").Count, MarksWith("common_icon_map_user_guild").Count));
        Assert.Equal(2, Sent<CS_Zone_CommunityMember_List>().Count);
    }

    [Fact]
    public void Outlines_of_areas_on_the_map_have_evenly_spaced_dots()
    {
        EnterAndLook();
        List<Vector3> square = [new(0, 0, 0), new(10, 0, 0), new(10, 0, 10), new(0, 0, 10)];
        // The outline is 40 long, so a spacing of 10 gives four points. They start at the first
        // corner and run against the order of the input. A spacing of 50 exceeds the whole outline
        // and leaves only the start.
        Assert.Equal([square[0], square[3], square[2], square[1]], CardZoneMapArea.CloseLoopPoint(square, 10));
        Assert.Single(CardZoneMapArea.CloseLoopPoint(square, 50));
        var area = Map.AddArea(1, square);
        // Measured along the outline in that same direction, the dots lie at 0, 8.5, 20 and 28.5,
        // so the second half repeats the first.
        Assert.Equal(["0 0", "0 8.5", "10 10", "10 1.5"], area.listLines.Select(dot => $"{dot.originalWorldPosition.X:0.#} {dot.originalWorldPosition.Z:0.#}"));
        Assert.True(Map.RemoveArea(area));
        Assert.Empty(MarksWith(Dot));

        // This curve is a parabola 100 wide and 50 high, whose exact length is 111.80 + 36.09 =
        // 147.89.
        Assert.Equal(147.89f, CardZoneMapArea.QuadraticBezierLength(new(0, 0), new(50, 100), new(100, 0)), 0.01f);
        // The speed along this curve simplifies to 300(1 - 2t(1 - t)), which integrates to exactly
        // 200. The tolerance leaves room for a numeric approximation.
        Assert.Equal(200, CardZoneMapArea.CubicBezierLength2(new(0, 0), new(0, 100), new(100, 100), new(100, 0)), 0.5f);
        Vector3[] diamond = [new(0, 0, 0), new(50, 100, 0), new(100, 0, 0), new(50, -100, 0)];
        // The points alternate between ends and control points, giving two curves of 147.89 each.
        // At a spacing of 70 each curve holds two steps, so the result has both ends and the two
        // midpoints, at heights 50 and -50.
        Assert.Equal([diamond[0], new(50, 50, 0), diamond[2], new(50, -50, 0)], CardZoneMapArea.SimpleBezierCloseloop(diamond, 70));
    }

    [Fact]
    public void A_zone_without_a_map_shows_a_message_in_place_of_the_map()
    {
        Enter(new Hero { ZoneId = 9 });
        Assert.False(WindowMap.Open());
        Assert.Equal(Localization.Get("UI_WorldMap_Msg_NotOpen"), ToastMessage);
    }

    [Fact]
    public void The_teleporter_offers_only_other_lands()
    {
        Enter(new Hero { Level = 30, ZoneId = Forest });
        UIManager.Open<WindowTeleportPVE>();
        Frames(10);
        // The forest, where the hero stands, must have no button among these.
        Assert.Equal([1, 2, 12], UIManager.Shown<WindowTeleportPVE>()!.Object.AllInChildren<CardMapWorldBtn>().Select(static button => (int)button.data!.id).Order());
    }

    [Fact]
    public void The_teleporter_warns_before_a_journey_to_a_lawless_area()
    {
        Enter(new Hero { Level = 30 });
        UIManager.Open<WindowTeleportPVE>();
        Frames(10);
        // Shadewood has two destinations. Only the lawless one also shows the name of its area.
        Assert.True(Sees("Area_3_1500"));
        ClickText("UITeleportPVP");
        Frames(10);
        Assert.True(Sees("Map_LawlessNote"));
        Press(PopupMenuSide.GetCardMenuSide(0)!, "btn_tab");
        Frames(10);
        // This journey is called off at the warning and must send nothing. The single packet
        // expected further down therefore belongs to the second destination, 3.
        Press("destination11");
        Assert.Equal(Localization.Get("UITeleportMsgPKWarning"), BoxMessage);
        Press("btn_cancel2");
        Assert.Equal(Localization.Get("UIMapMoveCalceled1"), ToastMessage);
        Press("destination3", "btn_ok2");
        Assert.Equal(3, Assert.Single(Sent<CS_Zone_Move>()).typeValue);
        Assert.Null(UIManager.Shown<WindowTeleportPVE>());
    }

    [Fact]
    public void Locations_of_a_monster_replace_those_of_the_previous_monster()
    {
        Enter();
        PopupMonsterLocation.OpenFrom([Haunt("Zone_2"), Haunt("Zone_3")]);
        // Opened again without closing the first, so the two earlier entries must give way to the
        // single new one.
        PopupMonsterLocation.OpenFrom([Haunt("Zone_4")]);
        Frames(20);
        Assert.Single(ScreenQuery.Objects("label_area_info"));

        static CollectionLocateInfo Haunt(string area) => new() { CollectionMonsterName = "Monster_1009", CollectionMonsterLocation = area };
    }

    void GoToQuest(int questId)
    {
        // The quest cards may appear only some time after entering. Without the wait, Find could
        // return null.
        Until(() => UIManager.Find<WidgetHudQuest>()!.FindQuestCards().Count > 0);
        var tracker = UIManager.Find<WidgetHudQuest>()!;
        tracker.Auto(tracker.FindQuestCards().Find(card => card.curQuest!.questId == questId)!);
    }

    void GoTo(int characterId)
    {
        Look();
        // Clicks the icon's own widget, so it need not be in reach of the pointer. Exactly one
        // mark must carry the id, or Single throws. The map is not closed here, so a caller that
        // needs it closed does that itself.
        UIEvents.Click(Marks.Single(mark => mark.mapUIData?.characterId == characterId).GetUIEventObjectMust<Widget>(CardMapZoneIcon.BtnTownIconUIKey).Object);
        Frames(20);
        Press("PopUpMessageBox/btn_ok2");
    }
}
