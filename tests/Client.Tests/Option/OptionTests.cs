/*
 * Drives the option window through its named buttons and sliders and compares three places: the
 * values in memory, the files that a new start would read, and the messages that reach the
 * PipeServer. The constructor connects the client and creates the managers that the window uses.
 * Open then shows the window with or without a zone around it, Click sends messages to its
 * elements, and Sent decodes what the server received. Settings are static and shared, so tests
 * reload them or read them into a new object to see what was really saved.
 */
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.GameConfig;

namespace ClientTests;

/// <summary>Changes options in <see cref="WindowOption"/>, outside and inside a zone, and checks that they apply and are saved.</summary>
public sealed class OptionTests : UIGame
{
    readonly PipeServer _server = new();
    /// <summary>
    /// One test puts a scripted account in its place, and Dispose puts this one back.
    /// </summary>
    readonly QWAccountNative _usualAccount = QWAccount.Instance.Native;

    public OptionTests()
    {
        Scenes.Create("start");
        UI.InitUI();
        Assert.True(NetworkManager.Instance.ConnectServer(connected: null, closed: null, error: null, "127.0.0.1", 30001));
        ResourceManager.Install();
        _ = GameManager.Instance;
        Frames(1);
    }

    static WindowOption Window => UIManager.Find<WindowOption>()!;

    public override void Dispose()
    {
        _server.Dispose();
        QWAccount.Instance.Native = _usualAccount;
        base.Dispose();
        // Removes the status effect table that the escape test adds, so that it does not reach
        // later tests.
        DataManager.Uninstall();
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void Quitting_saves_all_settings()
    {
        LoadAccountData("tester");
        LoadCharacterData("tester", "server", "Ari");
        Device.fBGMVolume = 0.3f;
        Account!.clientSave.customMacro = "Follow me!";
        Account.clientSave.quickSlotPage = 2;
        App.Quit();
        // Reads the files as the next start does. App.Quit itself must save the settings, because it destroys no object.
        LoadAccountData("tester");
        Assert.Equal(("Follow me!", 2), (Account!.clientSave.customMacro, Account.clientSave.quickSlotPage));
        // Reading into a new object keeps the value still held by Device from passing for a saved
        // one.
        Assert.Equal(0.3f, new ConfigData().GetConfigDataByDictionary<DeviceConfigData>(ConfigData.LoadConfigData(DeviceConfigData.GetFileName())).fBGMVolume);
    }

    /// <summary>Opens the window as in the login scene, or as in a zone if a page is given.</summary>
    void Open(WindowOption.eOptionTab? zonePage = null)
    {
        // The scene type and the loaded data must be in place before the window opens, because
        // outside a zone it offers fewer pages.
        if (zonePage is not null)
        {
            SceneLoader.Instance.mSceneType = eSceneType.Zone;
            LoadAccountData("tester");
            LoadCharacterData("tester", "server", "Ari");
            AccountInfo.Instance.userInfo ??= new UserInfo();
        }
        UIManager.Open<WindowOption>();
        Frames(2);
        if (zonePage is { } page)
            PopupMenuSide.ChangeTab((int)page);
        Frames(1);
    }

    /// <summary>
    /// The message goes straight to the element, so a hidden button reacts as well. The guest test
    /// depends on this.
    /// </summary>
    static void Click(params string[] keys)
    {
        foreach (var key in keys)
            Window.GetUIEventObject(key)!.SendMessageClick();
    }

    static bool IsOn(string key) => Window.GetUIEventObjectMust<Toggle>(key).Value;

    /// <summary>
    /// The order has to match the first array in the rows of
    /// A_quality_level_sets_all_graphics_options.
    /// </summary>
    static int[] DeviceValues => [.. new[]
    {
        Device.graphicQuality, Device.resolutionQuality, Device.textureResolutuinQuality, Device.shaderQuality, Device.shadowQuality, Device.terrainQuality,
        Device.effectQuality, Device.posteffectQuality, Device.modelQuality, Device.detailCharactersLimit,
    }.Select(value => (int)value)];

    List<T> Sent<T>() where T : IPacket => _server.Requests<T>();

    /// <summary>
    /// A row holds the level, the ten device values in the order of DeviceValues, and the ten
    /// button numbers that the method returns for the window to mark. The two arrays are numbered
    /// differently: level 1 starts with the value 1 but with button 2.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 1, 2, 1, 1, 1, 2, 2, 1, 3, 2 }, new[] { 2, 1, 2, 1, 1, 1, 1, 1, 1, 1 })]
    [InlineData(2, new[] { 2, 2, 3, 2, 1, 2, 2, 2, 3, 2 }, new[] { 2, 3, 2, 1, 1, 1, 1, 1, 2, 2 })]
    [InlineData(3, new[] { 3, 3, 3, 3, 2, 3, 3, 3, 3, 3 }, new[] { 3, 3, 2, 2, 2, 2, 2, 1, 3, 3 })]
    [InlineData(4, new[] { 4, 4, 4, 5, 3, 4, 3, 4, 3, 3 }, new[] { 4, 4, 2, 3, 3, 2, 2, 1, 4, 5 })]
    [InlineData(5, new[] { 5, 5, 5, 5, 5, 5, 4, 5, 4, 4 }, new[] { 5, 5, 3, 5, 4, 3, 3, 2, 5, 5 })]
    public void A_quality_level_sets_all_graphics_options(int level, int[] values, int[] buttons)
    {
        Assert.Equal(buttons, WindowOption.SetandApplyGraphicOption(level));
        Assert.Equal(values, DeviceValues);
        // There is no level 6: the method returns ten zeros and leaves the values of the level
        // before.
        Assert.Equal(new int[10], WindowOption.SetandApplyGraphicOption(6));
        Assert.Equal(values, DeviceValues);
    }

    [Fact]
    public void Device_settings_apply_immediately_and_are_saved()
    {
        Open();
        // Outside a zone there is no second page.
        Assert.Null(PopupMenuSide.GetCardMenuSide(1));
        Click("btn_low");
        Assert.Equal(0.5f, GraphicsQuality.RenderScale);
        Assert.True(IsOn("btn_low"));
        Assert.True(IsOn("btn_Resolution2"));
        Assert.True(IsOn("btn_shaderQuality2"));
        Assert.False(IsOn("btn_shaderQuality1"));
        // One option that departs from the level marks the choice as custom, although
        // graphicQuality itself keeps the level that was chosen last.
        Click("btn_Effect3");
        Assert.Equal((eGameQuality.VeryLow, eGameQuality.High), (Device.graphicQuality, Device.effectQuality));
        Assert.True(IsOn("btn_custom"));
        Assert.False(IsOn("btn_low"));
        Assert.False(IsBoxShown);
        // Terrain at its fourth step asks for confirmation with a warning, which the third step of
        // the effects did not.
        Click("btn_Terrain4");
        Assert.Equal(Localization.Get("UI_Option_MsgWarningNotice"), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Ok);

        Press(Window, "btn_start_tab2");
        Click("btn_FrameRate2", "btn_safe_time5", "btn_safebattery_effect", "btn_safebatteryplus");
        Assert.Equal(20, GraphicsQuality.FrameRate);
        Click("btn_close");
        Assert.False(UIManager.IsShown<WindowOption>());

        // The file is read into a new object, so these values come from disk. They show how
        // buttons become stored values: the second frame rate is Low, and the fifth time is 600.
        var kept = new DeviceConfigData().GetConfigDataByDictionary<DeviceConfigData>(ConfigData.LoadConfigData(DeviceConfigData.GetFileName()));
        Assert.Equal(eGameQuality.VeryLow, kept.graphicQuality);
        Assert.Equal(eGameQuality.VeryHigh, kept.terrainQuality);
        Assert.Equal(eGameQuality.Low, kept.frameRateLimit);
        Assert.Equal(600, kept.safeBatteryQuality);
        Assert.False(kept.safeBatteryEffectQuality);
        Assert.Equal(0.21f, kept.safeBatteryBrightness);
    }

    [Fact]
    public void A_change_of_language_applies_immediately_and_is_saved()
    {
        Open();
        Press(Window, "btn_start_tab7");
        Assert.Equal(WindowOption.eOptionTab.Language, Window.CurrentTab);
        Click("btn_language_2");
        // The label of the first tab is already translated while the window stays open.
        Assert.Equal(("English", "Graphics"), (Localization.Language, PopupMenuSide.GetCardMenuSide(0)!.GetTabLabel()));
        // This is the setting that the loading scene reads on the next start.
        Assert.Equal("English", StoredSettings.GetString(LoadingManager.LanguageSetting));
        Assert.True(IsOn("btn_language_2"));
        Assert.False(IsOn("btn_language_1"));
    }

    [Fact]
    public void Volumes_stay_within_their_range()
    {
        Open(WindowOption.eOptionTab.Audio);
        var group = EffectManager.GetMixerGroup(eSoundMixerType.Effect)!;
        Window.GetUIEventObjectMust<Slider>("obj_effSound").Value = 0;
        Assert.Equal(0, group.Gain);
        // Two steps up from 0.995 would go past the end, so the volume has to stop at exactly 1,
        // both in the setting and in the mixer.
        Window.GetUIEventObjectMust<Slider>("obj_effSound").Value = 0.995f;
        Click("btn_effSoundPlus", "btn_effSoundPlus");
        Assert.Equal((1, 1), (Device.fEffectSoundVolume, group.Gain));
    }

    [Fact]
    public void Player_settings_are_saved_locally_and_on_the_server()
    {
        Open(WindowOption.eOptionTab.Game);
        // The ending names the state that the button shows, not the one it leads to:
        // "btn_myguild_off" turns the guild names on, and "btn_mydamage_on" turns that filter off.
        Click("btn_myguild_off", "btn_mydamage_on", "btn_worldchat_on");
        Assert.True(WorldCharacterBillBoard.showGuild);
        Assert.False(WorldDamageCard.myDamageOnly);
        Assert.True(Window.GetVisible("btn_worldchat_off"));
        PopupMenuSide.ChangeTab((int)WindowOption.eOptionTab.Battle);
        Click("btn_hpPlus", "btn_hpPlus", "btn_hpPlus", "btn_hpPlus", "btn_hpPlus", "btn_hpPlus", "btn_skill2_on", "btn_skill5_on", "btn_pvpCounter1", "btn_autoPickPlus");
        // The slider covers the range from 0 to 1 and is converted to a radius; 0.03 gives 1.
        Window.GetUIEventObjectMust<Slider>("obj_radius").Value = 0.03f;
        var saved = Account!.clientSave;
        Assert.Equal(0.95f, saved.autoPotionHP);
        Assert.Equal(1, saved.autoSearchRadius);
        Assert.Equal(4, saved.autoPickTime);
        Assert.True(saved.autoCounterAttack);
        // Closing the window is what saves the settings and sends them to the server.
        PopupTopbar.CloseUI();
        Frames(1);

        LoadAccountData("tester");
        // A different object proves that the values below were read from the file and are not the
        // ones just changed.
        Assert.NotSame(saved, Account.clientSave);
        Assert.Equal((true, 0.95f, true), (Account.clientSave.showGuild, Account.clientSave.autoPotionHP, Account.clientSave.autoCounterAttack));
        // One message carries just the two skills that were switched, as text. Options kept on
        // this device are not part of it.
        Assert.Equal(new() { ["autoUseSkill2"] = "False", ["autoUseSkill5"] = "False" }, Assert.Single(Sent<CS_GameConfigUpdate>()).characterConfigDic);
    }

    [Fact]
    public void Each_switch_for_names_and_damage_figures_works_both_ways()
    {
        Open(WindowOption.eOptionTab.Game);
        (string Key, Func<bool> IsOn)[] switches =
        [
            ("btn_damagetext_", () => WorldDamageCard.showDamageText),
            ("btn_mydamage_", () => WorldDamageCard.myDamageOnly),
            ("btn_myguild_", () => WorldCharacterBillBoard.showGuild),
            ("btn_charname_", () => WorldCharacterBillBoard.showCharacterName),
            ("btn_monstername_", () => WorldCharacterBillBoard.showMonsterName),
            ("btn_myname_", () => WorldCharacterBillBoard.showMyName),
            ("btn_lifebar_", () => WorldCharacterBillBoard.showLifebar),
        ];
        foreach (var (key, isOn) in switches)
        {
            // The button named "on" is shown while the switch is on, and turns it off.
            Click(key + "on");
            Assert.False(isOn(), key);
            Click(key + "off");
            Assert.True(isOn(), key);
        }
    }

    [Fact]
    public void Resetting_the_battle_options_does_not_change_the_fifth_skill()
    {
        Open(WindowOption.eOptionTab.Battle);
        // Skills 1 and 5 are turned off, players are made targets and the radius is reduced, so
        // that the reset has something to undo in each case.
        Click("btn_skill1_on", "btn_skill5_on", "btn_TargetList_player_off", "btn_radiusMinus", "btn_reset");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        var skills = GameConfig.Character!.serverSave;
        Assert.True(skills.autoUseSkill1);
        Assert.False(skills.autoUseSkill5);
        Assert.False(Account!.clientSave.targetPlayer);
        Assert.Equal(30, Account.clientSave.autoSearchRadius);

        // The option to spare guild members changes only with the server's reply.
        Assert.Equal(ePKOption.Guild, Assert.Single(Sent<CS_BattleOption>()).pkOption);
        Assert.True(IsOn("btn_pkGuildFriendly2"));
        // The reply goes directly to the handler, without passing through the connection.
        new SceneObject("packets").AddComponent<ZonePacketHandler>().Process_SC_BTTLE_OPTION(new SC_BattleOption { pkOption = ePKOption.Guild });
        Assert.True(IsOn("btn_pkGuildFriendly1"));
        Assert.False(IsOn("btn_pkGuildFriendly2"));
    }

    [Fact]
    public void The_emergency_escape_has_a_cooldown()
    {
        const int exhausted = 91;
        // The duration is in milliseconds: 600000 are the 10 minutes named in the question before
        // the escape.
        var effect = new StatusEffect { id = exhausted, duration = 600000 };
        DataManager.Instance.AddLoader(new LoaderStatusEffect { _StatusEffectDict = new() { [exhausted] = effect } }, 0);
        DataManager.Instance.InitLoaderInstance();
        var own = new SceneObject("own").AddComponent<ZoneCharacterControl>();
        // The escape button looks for the cooldown among the status effects of this character.
        ZonePlayer.Instance.PC = own;
        Open(WindowOption.eOptionTab.Game);
        // 125.5 seconds are left, which the toast gives as 2 minutes and 5 seconds. The extra half
        // second keeps the result the same if a little time passes before the click.
        own.GetCharacterAi()._statusEffectDic[exhausted] = new CharStatusEffect { statusEffectId = exhausted, absoluteTime = RuleClock.Seconds() + 125.5f };
        Click("btn_escape");
        Assert.False(IsBoxShown);
        Assert.Equal(Localization.Format("UI_PopUp_Exit2", 2, 5), ToastMessage);

        own.GetCharacterAi()._statusEffectDic.Clear();
        Click("btn_escape");
        Assert.Equal(Localization.Format("UI_PopUp_Exit1", 10), BoxMessage);
        // The question alone sends nothing; the request goes out with Ok, which also closes the
        // window.
        Assert.Empty(Sent<CS_ZoneEmergencyEscape>());
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Assert.Single(Sent<CS_ZoneEmergencyEscape>());
        Assert.False(UIManager.IsShown<WindowOption>());

        // The reply comes through the connection this time, so a handler has to exist in the scene
        // before it arrives.
        new SceneObject("PacketHandler").AddComponent<ZonePacketHandler>();
        _server.Send(new SC_ZoneEmergencyEscape { result = eCommonResult.InternalError });
        Frames(1);
        Assert.Equal(Localization.Get("UI_Escape_Msg1"), BoxMessage);
    }

    [Fact]
    public void A_guest_has_no_account_to_close()
    {
        // The account must be replaced before Initialize, which takes over its type. The frames
        // after it let the sign-in finish.
        QWAccount.Instance.Native = new ScriptedAccount { AuthType = (int)ePlatformAuthType.guest };
        PlatformManager.Instance.Initialize();
        Frames(10);
        Open(WindowOption.eOptionTab.Ozu);
        Assert.True(Window.GetVisible("btn_ozu_channel"));
        Assert.False(Window.GetVisible("btn_ozu_logout"));
        Assert.False(Window.GetVisible("btn_ozu_unregist"));
        // The button is hidden, but its action must still refuse: it shows a notice, and
        // confirming that sends no withdrawal.
        Click("btn_ozu_unregist");
        Assert.Equal(Localization.Get("UIMemberGuestUserNoUnsubscribe"), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Assert.Empty(Sent<CS_AccountWithdraw>());
    }

    [Fact]
    public void A_closed_account_ends_the_game_with_a_notice()
    {
        GameManager.UserLoginID = "tester";
        Open(WindowOption.eOptionTab.Ozu);
        Click("btn_tarvik_unregist");
        // Cancel must send nothing, so the single request found below belongs to the second click.
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Assert.Empty(Sent<CS_AccountWithdraw>());
        Click("btn_tarvik_unregist");
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Assert.Equal("tester", Assert.Single(Sent<CS_AccountWithdraw>()).loginId);
        // The server ends the connection without a reply, and the client reports the closed
        // account instead of a lost connection.
        _server.Close();
        Frames(2);
        Assert.Equal(Localization.Get("UIMemberUnsubscribed"), BoxMessage);
    }

    /// <summary>
    /// With a result of -1 it is the error code that picks the text. A code without a text of its
    /// own, such as 77, gets the general one, which can include the number.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "UI_Setting_info_Coupon_Success")]
    [InlineData(-1, 1115, "UI_Setting_info_Coupon_Error1")]
    [InlineData(-1, 1106, "UI_Setting_info_Coupon_Error2")]
    [InlineData(-1, 1114, "UI_Setting_info_Coupon_Error3")]
    [InlineData(-1, 1107, "UI_Setting_info_Coupon_Error5")]
    [InlineData(-1, 77, "UI_Setting_info_Coupon_Error4")]
    public void Each_result_of_a_coupon_has_its_message(int result, int errorCode, string text)
    {
        Open(WindowOption.eOptionTab.Ozu);
        Click("btn_coupon");
        var box = UI.GetUI("Common/PopUpInputSmallBox")!;
        // Nothing has been typed in, so the client rejects the coupon itself and sends no request.
        box.GetUIEventObject("bt_Ok2")!.SendMessageClick();
        Assert.Equal(Localization.Get("UI_Setting_info_Coupon_Error1"), ToastMessage);
        Assert.Empty(Sent<CS_Zone_Use_Coupon>());
        new SceneObject("packets").AddComponent<ZonePacketHandler>().Process_SC_ZoneUseCoupon(new SC_Zone_Use_Coupon { result = (eCommonResult)result, errorCode = errorCode });
        Assert.Equal(Localization.Format(text, errorCode), ToastMessage);
    }
}
