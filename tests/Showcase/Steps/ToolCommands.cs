using Engine;
using Game;
using VYRClient;

namespace Showcase;

/// <summary>Adds the commands that open the developers' tools.</summary>
static class ToolCommands
{
    public static void Add(RunningGame game)
    {
        RunCommands.Add("dev", _ =>
        {
            game.SwitchToolsOn(null);
            return static () => true;
        });
        RunCommands.Add("command", static step =>
        {
            (typeof(DevCommands).GetMethod(step.Word(0, "the command")) ?? throw step.Wrong("there is no such command")).Invoke(new DevCommands(), parameters: null);
            return static () => true;
        });
        RunCommands.Add("tool", step =>
        {
            var tool = DevTools.Find(step.Word(0, "the tool")) ?? throw step.Wrong("there is no such tool");
            var before = Scenes.Find<ToolScene>();
            game.SwitchToolsOn(tool);
            if (before != null)
                DevTools.Open(tool.SceneName);
            else if (GameManager.IsInstall)
                SystemManager.RestartApp();
            else
                StartCommands.OpenLoading();
            return () => !StartCommands.ReachLogin() && before == null && Scenes.Active.Name == tool.SceneName && !LoadingManager.IsShow;
        });
    }
}
