using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>Adds the commands that enter a zone, and one for every method of the stage with a <see cref="StepAttribute"/>.</summary>
public static class StageCommands
{
    public static void Add(Stage stage)
    {
        RunCommands.Add("start zone", step => Play(step, Start(stage, Try(step, () => ReadHero(step)))));
        RunCommands.Add("log in anew", step => Play(step, LogInAnew(stage)));
        RunCommands.Add("leave to lobby", static _ =>
        {
            ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
            return static () => SceneLoader.Instance.mSceneType == eSceneType.Lobby && !LoadingManager.IsShow;
        });
        RunCommands.Add("wait zone", static step => () => Stage.IsPlaying && SceneLoader.Instance.enterZoneId == (int)step.Number(0, "the zone"));
        foreach (var method in typeof(Stage).GetMethods())
        {
            if (method.GetCustomAttribute<StepAttribute>() is { } mark)
                RunCommands.Add(mark.Name, step => Call(stage, method, step) is IEnumerable frames ? Play(step, frames) : static () => true);
        }
    }

    static IEnumerable Start(Stage stage, Hero hero)
    {
        StartCommands.OpenLoading();
        return EnterFromLogin(stage, hero);
    }

    static IEnumerable LogInAnew(Stage stage)
    {
        var hero = new Hero { Name = stage.Player.Name, ZoneId = 0 };
        SystemManager.RestartApp();
        return EnterFromLogin(stage, hero);
    }

    static IEnumerable EnterFromLogin(Stage stage, Hero hero)
    {
        while (!StartCommands.ReachLogin())
            yield return null;
        foreach (var frame in stage.Enter(hero))
            yield return frame;
    }

    /// <summary>Reads the id of a zone, then in any order "class ROW", "level N", "at X Z" and "name NAME". The hero wears the armour of its level.</summary>
    static Hero ReadHero(RunStep step)
    {
        var hero = new Hero { ZoneId = (int)step.Number(0, "the zone") };
        for (var i = 1; i < step.Words.Count; i++)
        {
            hero = step.Words[i] switch
            {
                "class" => hero with { CharacterId = (int)step.Number(++i, "the class") },
                "level" => hero with { Level = (short)step.Number(++i, "the level") },
                "name" => hero with { Name = step.Word(++i, "the name") },
                "at" => hero with { At = new Vector2(step.Number(++i, "x"), step.Number(++i, "z")) },
                var word => throw step.Wrong($"{word} is none of class, level, name and at"),
            };
        }
        return hero with { Gear = Stage.ArmourOf(hero.CharacterId, hero.Level) };
    }

    static Func<bool> Play(RunStep step, IEnumerable frames)
    {
        var running = frames.GetEnumerator();
        return () => !Try(step, running.MoveNext);
    }

    /// <summary>Turns every exception into a failed step, so that a live run goes on. Unexpected ones keep their stack trace.</summary>
    static T Try<T>(RunStep step, Func<T> act)
    {
        try
        {
            return act();
        }
        catch (Exception error) when (error is not RunException)
        {
            throw step.Wrong(error is ArgumentException or FormatException or OverflowException or InvalidOperationException ? error.Message : error.ToString());
        }
    }

    static object? Call(Stage stage, MethodInfo method, RunStep step)
    {
        var parameters = method.GetParameters();
        if (step.Words.Count > parameters.Length)
            throw step.Wrong($"it takes {string.Join(", ", parameters.Select(parameter => parameter.Name))}");
        return Try(step, () =>
            method.Invoke(stage, BindingFlags.DoNotWrapExceptions, binder: null, [.. parameters.Select(parameter => Argument(parameter, step))], culture: null));
    }

    static object? Argument(ParameterInfo parameter, RunStep step)
    {
        if (parameter.Position >= step.Words.Count && parameter.HasDefaultValue)
            return parameter.DefaultValue;
        var word = step.Word(parameter.Position, parameter.Name!);
        var type = Nullable.GetUnderlyingType(parameter.ParameterType) ?? parameter.ParameterType;
        return type.IsEnum ? Enum.Parse(type, word) : Convert.ChangeType(word, type, CultureInfo.InvariantCulture);
    }
}
