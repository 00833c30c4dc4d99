using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>Adds the commands for the hero and the characters of a zone. Characters are found by their id in the character table, the nearest first.</summary>
static class ZoneCommands
{
    public static void Add()
    {
        RunCommands.Add("touch", static step => () =>
        {
            if (Nearest(step) is not { } target)
                return false;
            ZonePlayer.Instance.Pick(target, isAuto: false, isInteraction: true);
            return true;
        });
        RunCommands.Add("wait character", static step => () => Nearest(step) is { Model: not null });
        RunCommands.Add("wait no character", static step => () => Nearest(step) == null);
        RunCommands.Add("go", static step =>
        {
            var goal = ZonePlayer.OwnCharacter!.Transform.Position with { X = step.Number(0, "x"), Z = step.Number(1, "z") };
            ZoneManager.Instance.CalcNavHeight(ref goal);
            var hasSetOut = false;
            return () =>
            {
                // A gate at the goal removes the hero from the zone: that counts as arrived.
                if (ZonePlayer.OwnCharacter is not { } hero)
                    return hasSetOut;
                // Waits while the hero is stunned: an order given then is lost.
                if (!hasSetOut && hero.GetCharacterAi().CanMove() && hero.Model is not { cooldownShock: > 0 })
                {
                    hasSetOut = ZonePlayer.Instance.CommandMove(eMoveMethod.Long, goal, auto: false);
                    if (!hasSetOut)
                        throw step.Wrong("the hero does not set out");
                }
                return hasSetOut && Vector3.Distance(hero.Transform.Position, goal) < 1;
            };
        });
        var remembered = Vector3.Zero;
        RunCommands.Add("remember place", _ =>
        {
            remembered = ZonePlayer.OwnCharacter!.Transform.Position;
            return static () => true;
        });
        RunCommands.Add("wait moved", step => () => Vector3.Distance(ZonePlayer.OwnCharacter!.Transform.Position, remembered) >= step.Number(0, "the metres"));
        RunCommands.Add("chances", static step =>
        {
            ProbabilityInfo.ShowProbabilityInfo(Enum.Parse<eProbabilityInfoType>(step.Word(0, "the kind of draw")));
            return static () => UIManager.Instance.IsShow(PopupPage.Path);
        });
        RunCommands.Add("hour", static step =>
        {
            var hour = step.Number(0, "the hour");
            DayChanger.Now = () => DateTime.Today.AddHours(hour);
            return static () => true;
        });
        RunCommands.Add("scenery", static step =>
        {
            StreamingManager.Install().UpdateQuality(Enum.Parse<GameConfig.eGameQuality>(step.Word(0, "the quality")));
            return IsSceneryThere;
        });
    }

    public static bool IsSceneryThere() =>
        !StreamingManager.IsStreaming && Scenes.FindAll<StreamingObjectLoader>().TrueForAll(static cell => cell.Transform.ChildCount == cell.count);

    static ZoneCharacterControl? Nearest(RunStep step) =>
        ZoneManager.Instance.FindAllCharacterByCharId((int)step.Number(0, "the row")).Where(static found => !found.IsMyPC).MinBy(static found => found.CalcDistanceFromPC());
}
