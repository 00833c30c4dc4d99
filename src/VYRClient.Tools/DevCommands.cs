/*
 * Holds the actions that DevTools registers by name with the log viewer. Most flip a flag or call
 * a manager directly. Those that need the player's hero go through InZone, which passes the hero
 * on or logs a warning. The class keeps no state of its own: what is on or off is stored in the
 * objects that it switches.
 */
using Engine;

namespace VYRClient;

/// <summary>Commands for the log viewer's command tab: the methods that <see cref="Names"/> lists.</summary>
public sealed class DevCommands
{
    const int ScenarioPasses = 2;
    /// <summary>
    /// With a start at (3, 0, 4) and a forward direction of (0, 0, 1), the walk ends at (3, 0, 19).
    /// </summary>
    const float ScenarioDistance = 15;

    /// <summary>
    /// DevTools registers these names together with an instance of this class, so a new command has
    /// to be listed here as well. Using nameof keeps the names in step when a method is renamed.
    /// </summary>
    public static readonly string[] Names =
    [
        nameof(PositionLoop), nameof(ZoneIds), nameof(CharacterInfo), nameof(Sight), nameof(Sections), nameof(Radius), nameof(LocomotionInfo), nameof(SkillScope),
        nameof(SkipFlight), nameof(GroundShadowSetting), nameof(QuestRunner), nameof(QuestRunnerPower), nameof(RunScenario), nameof(EndScenario), nameof(FramesPerSecond),
        nameof(EveryBar), nameof(NoBar), nameof(EveryName), nameof(NoName), nameof(LoginPanel),
    ];

    /// <summary>
    /// Looked up at each use, so that no command holds on to an instance between calls.
    /// </summary>
    static ConsoleCheat Switches => ConsoleCheat.Instance;
    static PathFindingManager Paths => PathFindingManager.Instance;

    [PublicAPI] public void PositionLoop() => InZone(static _ => Paths.SendCharacterPosition());
    /// <summary>
    /// Has no flag of its own: it reads the current setting and passes the opposite.
    /// </summary>
    [PublicAPI] public void ZoneIds() => InZone(static _ => Paths.SetZidShowAll(!Paths.ZidShowAll));
    [PublicAPI] public void CharacterInfo() => InZone(static _ => Paths.SetCharacterInfoAll(!Paths.CharacterInfoShowAll));
    [PublicAPI] public void Sections() => InZone(static _ => Paths.showSection ^= true);
    /// <summary>
    /// Works without a hero, because it only flips a flag on ConsoleCheat. The same holds for the
    /// other commands that do not use InZone.
    /// </summary>
    [PublicAPI] public void Sight() => Switches.showSight ^= true;
    [PublicAPI] public void Radius() => Switches.showRadius ^= true;
    [PublicAPI] public void LocomotionInfo() => Switches.showLocomotionInfo ^= true;
    [PublicAPI] public void SkillScope() => Switches.showSkillScope ^= true;
    [PublicAPI] public void SkipFlight() => InZone(static own => Switches.SkipFlight(own.GetCharacterAi()));
    [PublicAPI] public void GroundShadowSetting() => Switches.GroundShadowSetting();
    [PublicAPI] public void EndScenario() => TestRunner.End();
    [PublicAPI] public void FramesPerSecond() => SceneLoader.Instance.showCampanyInfo ^= true;

    [PublicAPI] public void EveryBar() => InZone(static _ => WorldCharacterBillBoard.SetLifebarProfile());
    [PublicAPI] public void NoBar() => InZone(static _ => WorldCharacterBillBoard.SetLifebarDisableDebug());
    [PublicAPI] public void EveryName() => InZone(static _ => WorldCharacterBillBoard.SetNamecardProfile());
    [PublicAPI] public void NoName() => InZone(static _ => WorldCharacterBillBoard.SetNamecardDisableDebug());

    /// <summary>Makes the hero walk straight ahead <see cref="ScenarioPasses"/> times. Teleports it to the start before each walk.</summary>
    [PublicAPI] public void RunScenario() => InZone(static own => TestRunner.Run(ScenarioPasses, own.Transform.Position, own.Transform.Position + own.GetLocomotion().Forward * ScenarioDistance));

    [PublicAPI]
    public void QuestRunner()
    {
        // The component's presence in the scene is the on/off state: a second call finds the first
        // runner and destroys its object, which ends the run.
        if (Scenes.Find<AutoQuestTest>() is { } running)
            EngineObject.Destroy(running.Object);
        else
            new SceneObject(nameof(AutoQuestTest)).AddComponent<AutoQuestTest>();
    }

    [PublicAPI]
    public void QuestRunnerPower()
    {
        // Affects just a runner that already exists; without one, the command does nothing.
        if (Scenes.Find<AutoQuestTest>() is { } running)
            running.isCheatPower ^= true;
    }

    /// <summary>Opens the login's panel for other login servers, or closes it.</summary>
    [PublicAPI]
    public void LoginPanel()
    {
        if (Scenes.Find<LoginDevUI>() is not { } panel)
            Log.Warning("This command needs the login");
        else if (panel.IsDevUIActive())
            panel.OnBtnDevUIOff();
        else
            panel.DevModeOn();
    }

    /// <summary>
    /// Runs the action only if there is a hero, so the actions can use it without a null check of
    /// their own.
    /// </summary>
    static void InZone(Action<ZoneCharacterControl> act)
    {
        if (ZonePlayer.OwnCharacter is { } own)
            act(own);
        else
            Log.Warning("This command needs a hero in a zone");
    }
}
