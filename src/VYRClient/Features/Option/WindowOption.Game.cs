/*
 * Connects the controls of the game page to the saved account settings and applies them to the
 * world. MakeGameTab binds the two camera sliders, whose callbacks store a value and update the
 * labels. Button clicks go through OnClickGame to a table of actions, and RefreshGame then updates
 * the buttons and copies the settings to static fields of the world's damage and name displays.
 * The escape button takes its own path: it checks a cooldown, asks the player and sends a request.
 * Saved, AddSwitches and Percent also serve the battle page.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The game page: names, damage, camera and emergency escape.
public partial class WindowOption
{
    const float CameraStep = 0.1f, _cameraFocusSpeedOneStepSlideValue = 0.1f;
    /// <summary>
    /// Eleven positions leave ten gaps of 0.1 between 0 and 1, which matches the step of the focus
    /// buttons. Change the two together.
    /// </summary>
    const int CameraFocusPositions = 11, MillisecondsPerMinute = 60_000;

    /// <summary>Id of the status effect that serves as the cooldown of the emergency escape.</summary>
    const int EscapeEffectId = 91;

    /// <summary>Settings whose "on" button covers the "off" button while the setting is true.</summary>
    static readonly (string Key, FieldOf<AccountConfigData.Client, bool> Setting)[] GameSwitches =
    [
        ("btn_damagetext_", saved => ref saved.showDamageText),
        ("btn_mydamage_", saved => ref saved.showMyDamage),
        ("btn_myguild_", saved => ref saved.showGuild),
        ("btn_charname_", saved => ref saved.showCharacterName),
        ("btn_monstername_", saved => ref saved.showMonsterName),
        ("btn_myname_", saved => ref saved.showMyName),
        ("btn_lifebar_", saved => ref saved.showLifeBar),
        ("btn_pathfindeffect_", saved => ref saved.showPathfindEffect),
    ];

    /// <summary>
    /// Built on the first click and then kept. The actions get the window as an argument, so the
    /// table fits any instance.
    /// </summary>
    static Dictionary<string, Action<WindowOption>>? _gameActions;

    Slider? uiSliderCameraRotateSpeed, uiSliderCameraFocusSpeed;

    /// <summary>
    /// Looks up the current settings at each use, and throws if no account configuration is loaded.
    /// </summary>
    static AccountConfigData.Client Saved => GameConfig.Account!.clientSave;

    void MakeGameTab()
    {
        uiSliderCameraRotateSpeed = BindSlider("obj_cameraRotateSpeed", Saved.cameraRotateSpeed, position =>
        {
            Saved.cameraRotateSpeed = position;
            RefreshCameraLabels();
        });
        // Sets the number of positions before BindSlider gives the slider its first position.
        if (TryGetUIEventObject<Slider>("obj_cameraFocusSpeed", out var focus))
            focus.Steps = CameraFocusPositions;
        // The setting is stored in its own unit, up to CameraFocusSpeedMax, while the slider works
        // with a share of it. Hence the division here and the multiplication in the callback.
        uiSliderCameraFocusSpeed = BindSlider("obj_cameraFocusSpeed", Saved.cameraFocusSpeed / AccountConfigData.Client.CameraFocusSpeedMax, position =>
        {
            Saved.cameraFocusSpeed = position * AccountConfigData.Client.CameraFocusSpeedMax;
            RefreshCameraLabels();
        });
    }

    /// <summary>Updates the page, and applies its settings to the names, damage numbers and paths in the world.</summary>
    void RefreshGame()
    {
        RefreshCameraLabels();
        foreach (var (key, setting) in GameSwitches)
            SetVisible(key + "on", setting(Saved));
        // Shows the button that switches the world chat off, while the chat is on.
        SetVisible("btn_worldchat_off", Saved.showWorldChatBox);

        WorldDamageCard.showDamageText = Saved.showDamageText;
        // Always hides damage that does not involve the player.
        WorldDamageCard.showPartyDamage = false;
        WorldDamageCard.myDamageOnly = Saved.showMyDamage; // false hides the player's damage too
        WorldCharacterBillBoard.showGuild = Saved.showGuild;
        WorldCharacterBillBoard.showCharacterName = Saved.showCharacterName;
        WorldCharacterBillBoard.showMonsterName = Saved.showMonsterName;
        WorldCharacterBillBoard.showMyName = Saved.showMyName;
        WorldCharacterBillBoard.showLifebar = Saved.showLifeBar;
        // Comes after the assignments above, so that the name cards already in the world are
        // refreshed with the new values.
        if (isInGame && ZoneManager.IsInstall)
        {
            ZoneManager.Instance.RefreshNamecardAllZCC();
            ZoneManager.Instance.RefreshNamecardAllZCCLifebar();
        }
        if (PathFindingManager.IsInstall)
            PathFindingManager.Instance.enableShowPath = Saved.showPathfindEffect;
    }

    void RefreshCameraLabels()
    {
        SetLabel("lbl_cameraRotateSpeedPercent", Percent(Saved.cameraRotateSpeed));
        SetLabel("lbl_cameraFocusSpeedPercent", Percent(Saved.cameraFocusSpeed / AccountConfigData.Client.CameraFocusSpeedMax));
    }

    /// <summary>
    /// Ignores a key that is not in the table. After a known one, RefreshGame both redraws the page
    /// and puts the changed setting into effect.
    /// </summary>
    void OnClickGame(string key)
    {
        _gameActions ??= MakeGameActions();
        if (!_gameActions.TryGetValue(key, out var action))
            return;
        action(this);
        RefreshGame();
    }

    static Dictionary<string, Action<WindowOption>> MakeGameActions()
    {
        // The world chat buttons are not in GameSwitches because they work the other way round:
        // here "on" stores true, whereas AddSwitches makes an "on" button store false.
        var actions = new Dictionary<string, Action<WindowOption>>
        {
            ["btn_worldchat_on"] = static _ => Saved.showWorldChatBox = true,
            ["btn_worldchat_off"] = static _ => Saved.showWorldChatBox = false,
            ["btn_cameraRotateMinus"] = static window => Move(window.uiSliderCameraRotateSpeed, -CameraStep),
            ["btn_cameraRotatePlus"] = static window => Move(window.uiSliderCameraRotateSpeed, CameraStep),
            ["btn_cameraFocusMinus"] = static window => Move(window.uiSliderCameraFocusSpeed, -_cameraFocusSpeedOneStepSlideValue),
            ["btn_cameraFocusPlus"] = static window => Move(window.uiSliderCameraFocusSpeed, _cameraFocusSpeedOneStepSlideValue),
            ["btn_escape"] = static window => window.OnBtnEscape(),
        };
        AddSwitches(actions, GameSwitches, static () => Saved);
        return actions;
    }

    /// <summary>Adds actions for on/off buttons. The "on" button shows that a setting is on, so clicking switches it off.</summary>
    static void AddSwitches<T>(Dictionary<string, Action<WindowOption>> actions, (string Key, FieldOf<T, bool> Setting)[] switches, Func<T> settings)
    {
        // Calls settings() inside the actions, so it runs at the click and not while the table is
        // built. For "btn_lifebar_", the key "btn_lifebar_on" stores false in showLifeBar and
        // "btn_lifebar_off" stores true.
        foreach (var (key, setting) in switches)
        {
            actions[key + "on"] = _ => setting.Set(settings(), false);
            actions[key + "off"] = _ => setting.Set(settings(), true);
        }
    }

    void OnBtnEscape()
    {
        var left = SecondsUntilEscape();
        // A cooldown that is still running ends the method with a message. The cast comes before
        // the division, so 125.7 seconds become 125 and are shown as 2 and 5.
        if (left != 0)
        {
            Toast.Say("UI_PopUp_Exit2", (int)left / 60, (int)left % 60);
            return;
        }
        // Converts the duration of the effect from milliseconds, so 600,000 gives 10. If the
        // effect has no data, the text shows 0.
        var minutes = (DataManager.Instance.GetStatusEffect(EscapeEffectId)?.duration ?? 0) / MillisecondsPerMinute;
        Ask("UI_Escape_Title1", Localization.Format("UI_PopUp_Exit1", minutes), isOk =>
        {
            if (!isOk)
                return;
            ZonePacketHandler.SendEmergencyEscape();
            Hide();
        });
    }

    /// <summary>
    /// Returns 0 when the escape is available, which includes having no character or no such
    /// effect. The effect's absoluteTime is the moment it ends, on the same clock as RuleClock; a
    /// moment in the past also counts as 0.
    /// </summary>
    static float SecondsUntilEscape()
    {
        var own = ZonePlayer.OwnCharacter;
        var effect = own == null ? null : own.GetCharacterAi().GetCharStatusEffect(EscapeEffectId);
        return effect is null ? 0 : Math.Max(0, effect.absoluteTime - RuleClock.Seconds());
    }

    /// <summary>
    /// Expects a share, so 0.456 becomes "46". Halves round to the even number: 0.125 gives "12".
    /// </summary>
    static string Percent(float share) => MathF.Round(share * 100).ToString(CultureInfo.InvariantCulture);
}
