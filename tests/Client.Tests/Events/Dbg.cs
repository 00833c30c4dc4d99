/*
 * Prints the state of graphs, hero and zone loading to the console while a scene plays, to be read
 * by eye; these tests assert nothing themselves. A leaves for the lobby after starting
 * Quests/Starfall, while B and C sample through Dump.
 */
using Engine;
using VYRClient;
namespace ClientTests;
public sealed class Dbg : ScenarioGame
{
    /// <summary>
    /// Puts the client's position of the hero beside the server's, then lists the graph owners with
    /// their running action tasks.
    /// </summary>
    void Dump(string n){ Console.WriteLine($"DBG {n} pause {Graphs.IsPause()} me {Me.Transform.Position} srv {Player.Actor.Position} load {SceneLoader.Instance.zoneLoadingDone} req {Graphs.isRequestingZoneLoadingFinish} " + string.Join(" ; ", Graphs.Owners.Select(o => $"{o.Graph!.Name} {o.IsRunning} {string.Join(",", o.Graph.Nodes.OfType<ActionTask>().Where(t => t.IsRunning).Select(t => t.GetType().Name))}")) + " errs " + string.Join("|", Errors)); }
    [Fact] public void A(){ EnterAt(1,79,117); Play("<SendGraphEvent type='RemoveAdd' typeValue='Quests/Starfall'/>"); Seconds(1.5f); Console.WriteLine("DBG "+Graphs.isHideCharacterBillboard+GraphManager.IsInstall); ZoneUtil.SendZoneLeave(VYRShareLib.eZoneChangeType.GoLobby); Seconds(8); Console.WriteLine("DBG "+string.Join("|",Lines)+string.Join("|",Errors)+Graphs.SceneType); }
    [Fact] public void B(){ EnterAt(1,150,72); Stage.PlayScene("Quests/Ambush"); for(int i=0;i<4;i++){Dump("b");Seconds(0.5f);} }
    [Fact] public void C(){ EnterAt(1,103,80); Stage.HeadFor(103,76); for(int i=0;i<4;i++){Dump("c");Seconds(0.5f);} }
}
