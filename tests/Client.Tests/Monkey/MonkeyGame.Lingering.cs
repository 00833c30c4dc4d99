using Engine;
using VYRClient;

namespace ClientTests;

// Stays in a window, a tutorial or the lobby for many presses. Otherwise a random press on a close button would end most work too early.
sealed partial class MonkeyGame
{
    static readonly string[] SideDoors = ["btn_guide", "probability", "_disable"];

    readonly Dictionary<string, int> _visits = [];

    static bool IsInLobby => SceneLoader.Instance.mSceneType is eSceneType.Lobby or eSceneType.LobbyCreate;

    /// <summary>Now and then stays in the tutorial that runs, or in the window or popup that is open.</summary>
    void MaybeLinger()
    {
        if (Stage.Tutorial != null && !OneIn(3))
            Linger(60, () => Stage.Tutorial != null, FollowTheLesson);
        if (UIManager.GetUI(UI.FrontStack()) is not { } ui || ui is PopUpMessageBox or PopupPage)
            return;
        var name = ui.GetType().Name;
        var visits = _visits.GetValueOrDefault(name) + 1;
        _visits[name] = visits;
        if (visits % 15 == 1 && OneIn(ui is UIWindow ? 1 + visits / 15 : 2 + visits / 5))
            Linger(_dice.Next(ui is UIWindow ? 120 : 50), () => ui != null && ui.IsShow, () => PressSomething(pressed => !LeadsAway(pressed), isPatient: true));

        bool LeadsAway(string pressed) => pressed.StartsWith(nameof(PopupTopbar)) || (pressed.StartsWith("Widget") && !pressed.StartsWith(name))
            || pressed == $"{name}/btn_close" || SideDoors.Any(pressed.Contains);
    }

    void Linger(int steps, Func<bool> isThere, Action act)
    {
        for (var last = Math.Min(_lastStep, _steps.Count + steps); _steps.Count < last && isThere();)
        {
            switch (_dice.Next(IsRestless ? 80 : 300))
            {
                case < 7: Lag(); break;
                case < 12: Interrupt(); break;
                case < 13: LoseConnection(); break;
                default: act(); break;
            }
        }
    }

    void FollowTheLesson()
    {
        var lesson = Stage.Tutorial!;
        if (!OneIn(6) && lesson.CurrentSceneNumber > 0 && Stage.TargetOf(lesson, lesson.CurrentSceneNumber) is { } target)
            Step($"tap where {lesson.GetType().Name} points in scene {lesson.CurrentSceneNumber}", () => Touch(RunCommands.CenterOf(target), OneOf([1, 1, 2])));
        else
            PressSomething(name => !name.Contains("btn_skip"));
    }

    void VisitTheLobby()
    {
        Step("back to the lobby", () =>
        {
            ZoneUtil.SendZoneLeave(VYRShareLib.eZoneChangeType.GoLobby);
            Pass(4);
        });
        Linger(_dice.Next(150), () => IsInLobby, () =>
        {
            // Taps the figure of a race, or waits while a race is introduced, which takes some seconds.
            if (SceneLoader.Instance.mSceneType == eSceneType.LobbyCreate && OneIn(2))
                OneOf<Action>([() => TapAt(AnyPixel with { Y = Screen.Height / 2 }), () => Wait(3)])();
            else
                PressSomething(name => name != "btn" && !name.EndsWith("/btn_start") && !name.Contains("back", StringComparison.OrdinalIgnoreCase), isPatient: true);
        });
    }
}
