/*
 * Runs two loops, each about once a second. EachFrame works only in a loaded zone: it answers
 * quest popups, lets AssistQuest advance the quest, then clicks through dialogues and skips
 * tutorials. ConfirmPopups runs in a coroutine from OnStart and needs only the UI, so it also
 * closes boxes while no zone is ready. OnWake subscribes to the unit trigger, and OnDestroyed
 * undoes that.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Plays the quest line unattended, with cheats that save time.</summary>
public partial class AutoQuestTest : Component, IEachFrame
{
    const float TickSeconds = 1, PollSeconds = 0.5f, PowerAfterSpawnSeconds = 5;

    static readonly string[] Dialogues = [UIName.POPUP_MESSAGE_NPC_00, UIName.POPUP_MESSAGE_NPC_MAIN, UIName.POPUP_MESSAGE_NPC_SUB];

    /// <summary>Measures how long the player has stood still during an auto quest.</summary>
    public struct AutoPlayInteractionCheckInfo
    {
        public Vector3 beforePlayerPos;
        public float timeOfBeginPosFreezing;
        public bool posFreezing;

        [PublicAPI] public void Init() => this = default;
        /// <summary>
        /// Starts the measurement, or restarts it if it is already running.
        /// </summary>
        public void BeginPosFreezing()
        {
            posFreezing = true;
            timeOfBeginPosFreezing = Clock.Time;
        }
        [PublicAPI]
        public void ResetFreezing()
        {
            posFreezing = false;
            timeOfBeginPosFreezing = 0;
        }
        /// <summary>
        /// Gives 0 if no measurement runs. Begun at 10 and read at 14 it gives 4, which exceeds
        /// LongestIdleSeconds and makes FightWhenStuck act.
        /// </summary>
        public readonly float GetFreezigTime() => posFreezing ? Clock.Time - timeOfBeginPosFreezing : 0;
    }

    /// <summary>
    /// FightWhenStuck changes this in place through a ref; changes to a copy of the struct would be
    /// lost.
    /// </summary>
    public AutoPlayInteractionCheckInfo _autoPlayInteractionCheckInfo;

    UnitTrigger _trigger = null!;
    float _timerAutoQuestAssist;
    bool _isCheatPower;

    public bool isCheatPower
    {
        get => _isCheatPower;
        set
        {
            // The cheat is sent only on the change from false to true. Setting false sends nothing
            // and just ends the repeat after later spawns.
            if (value && !_isCheatPower)
                SendCheat("/power");
            _isCheatPower = value;
        }
    }

    /// <summary>
    /// The order matters: each IsInstall is checked before its Instance is used. AssistQuest relies
    /// on OwnCharacter not being null.
    /// </summary>
    static bool IsZoneReady =>
        SceneLoader.IsInstall && SceneLoader.Instance is { zoneLoadingDone: true, zoneLoadingImageHide: true } && UIManager.IsInstall && ZonePlayer.OwnCharacter != null;

    [PublicAPI] public static bool IsShowNpcMessage() => Array.Exists(Dialogues, UIManager.Instance.IsShow) || UIManager.IsShown<PopUpMessageNPC_Progress>();

    public static void SendCheat(string cheat) => ConsoleCheat.Instance.Say(cheat);

    [PublicAPI] public void SetFixSpeed(bool isFixSpeed, int fixSpeed) { }

    public void EachFrame()
    {
        _timerAutoQuestAssist -= Clock.Delta;
        if (_timerAutoQuestAssist >= 0)
            return;
        // Reset before the zone check, so an unready zone is tried again after a second, not in
        // every frame.
        _timerAutoQuestAssist = TickSeconds;
        if (!IsZoneReady)
            return;
        // Presses at most one button per tick, since each is tried only if the ones before it
        // could not be pressed.
        if (!Click(UIName.POPUP_HUD_QUEST_NEW, "btn_quest_accept") && !Click(UIName.POPUP_COMMON, "btn_accept"))
            Click(UIName.POPUP_HUD_QUEST_COMPLETE, "btn_quest_reward_ok");
        AssistQuest();
        AssistDialogue();
        if (Scenes.Find<TutorialUiBase>() is { } tutorial)
            tutorial.Skip();
    }

    protected override void OnWake() => Init();

    protected override void OnStart() => StartCoroutine(Poll(TickSeconds, ConfirmPopups));

    protected override void OnDestroyed()
    {
        // The trigger comes from the event manager, so a handler left on it could still be called
        // after this object is gone.
        _trigger.onPCSpawn -= OnOwnSpawn;
        ResetWaitQuestForTargetCharacter();
    }

    void Init()
    {
        _timerAutoQuestAssist = 0;
        _isCheatPower = false;
        // Keeps the test running when the quest line leads to another scene.
        DontDestroyOnLoadManager.DontDestroyOnLoad(Object);
        _trigger = EventManager.Trigger.GetUnitTrigger();
        _trigger.onPCSpawn += OnOwnSpawn;
    }

    void OnOwnSpawn(bool isRespawn)
    {
        // Drops the wait, so that the next tick acts on the quest afresh.
        isWaitQuest = false;
        if (_isCheatPower)
            Later(PowerAfterSpawnSeconds, static () => SendCheat("/power"));
    }

    static void AssistDialogue()
    {
        const string touchArea = "rect_convenience";
        // Takes the first open dialogue in the order of Dialogues. The event goes straight to its
        // handler, without the visibility check that Click makes.
        if (Array.Find(Dialogues, UIManager.Instance.IsShow) is { } path && UIManager.Instance.GetUI(path) is { } dialogue)
            dialogue.OnUIEvent(touchArea, UIEventType.Click, dialogue.GetUIEventObject(touchArea)!);
    }

    static void ConfirmPopups()
    {
        if (!UIManager.IsInstall)
            return;
        // Click ignores what is not shown, so these can be tried blindly.
        Click(UIName.POPUP_HUD_RESTART, "btn_restartstartpoint");
        Click(UIName.POPUP_MESSAGE_BOX, "btn_ok");
        Click(UIName.POPUP_MESSAGE_BOX, "btn_ok2");
        if (UIManager.Shown<PopupHudContentGuide>() is { } guide)
            guide.Close();
    }

    static bool Click(string path, string key) => UIManager.Instance.GetUI(path) is { IsShow: true } ui && Click(ui.GetUIEventObject(key));

    /// <summary>Presses a button. False if it is missing or hidden.</summary>
    static bool Click(UIEventObject? button)
    {
        if (button == null || !button.Object.ActiveInHierarchy)
            return false;
        button.SendMessageClick();
        return true;
    }

    static IEnumerator Poll(float seconds, Action act)
    {
        while (true)
        {
            // Acts before the first wait, then repeats until the coroutine is stopped.
            act();
            yield return Waiters.Seconds(seconds);
        }
    }
}
