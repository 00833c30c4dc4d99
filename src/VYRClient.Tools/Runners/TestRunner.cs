/*
 * Runs a walking test for the hero, one run at a time. Run ends the previous run and adds a new
 * runner, whose OnWake starts the RunSinario coroutine; End disables and destroys it.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Repeatedly teleports the hero to a start and lets it walk to a goal.</summary>
public class TestRunner : Component
{
    static TestRunner? runningTester;

    int TestCount = 100;
    Vector3 _from, _to;

    [PublicAPI] public static void Run(int TestCount) => Run(TestCount, new Vector3(340, 114, 645), new Vector3(417, 160, 619));

    public static void Run(int count, Vector3 from, Vector3 to)
    {
        End();
        // The values are set before the component is added, because OnWake starts the run that
        // reads them.
        runningTester = new TestRunner { TestCount = count, _from = from, _to = to };
        new SceneObject("[ TEST RUNNER ]").AddComponent(runningTester);
    }

    public static void End()
    {
        if (runningTester == null)
            return;
        runningTester.Enabled = false;
        Destroy(runningTester.Object);
        runningTester = null;
    }

    [PublicAPI] public void SetTestCount(int count) => TestCount = count;

    protected override void OnWake() => StartCoroutine(RunSinario());

    protected override void OnDisabled() => StopAllCoroutines();

    IEnumerator RunSinario()
    {
        // Without a hero the run ends here and does not try again.
        if (ZonePlayer.OwnCharacter == null)
            yield break;
        yield return Waiters.Seconds(1);
        // TestCount is read in each round, so SetTestCount also affects a current run. A round
        // takes about 23 seconds, whether or not the hero arrives.
        for (var round = 0; round < TestCount; round++)
        {
            ConsoleCheat.Instance.Say($"/tp {(int)_from.X} {(int)_from.Y} {(int)_from.Z}");
            yield return Waiters.Seconds(3);
            ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.QuestMove, _to);
            yield return Waiters.Seconds(20);
        }
        yield return null;
    }
}
