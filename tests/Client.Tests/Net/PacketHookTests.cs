/*
 * Exercises the hooks that the client runs when a packet is handled: their order, their removal
 * and the reuse of pooled hooks. Hooks made by Call write their name to _calls, and Run pushes one
 * packet through the subject in the order it needs: fill the event, bind the hook list, then
 * deliver. The last two tests go through NetworkManager and a PipeServer instead, where Frames
 * lets the client handle what the server sent.
 */
using VYRClient;
using VYRShareLib;
using Remove = VYRClient.PacketHook.ExtendRemoveType;

namespace ClientTests;

public class PacketHookTests : HeadlessGame
{
    /// <summary>
    /// These have to match the real numbers of SC_Ping and CS_Ping, because the tests with a server
    /// send actual messages and expect hooks under these numbers to run.
    /// </summary>
    const ushort Ping = 1003, Request = 1002;

    readonly List<string> _calls = [];
    /// <summary>
    /// Without a checker, hooks are bound although no handler is registered for Ping.
    /// </summary>
    readonly NetworkManager.PacketHookSubject _hooks = new(immediatelyClearHookListToPool: false, checkerIsActivePacket: null);

    void Run(ushort type = Ping)
    {
        // Clearing first means that an assertion sees the names of one run, not a running total.
        _calls.Clear();
        var queued = new AsyncEvent();
        queued.SetAsyncEvent(_ => { }, type, new SC_Ping());
        _hooks.BindPacketHookContainer(queued);
        _hooks.OnPacket(type, queued.Params, queued._packetHookList);
    }

    /// <summary>
    /// Each call returns a new delegate with its own captured name, so a test that wants to remove
    /// a hook must keep the delegate that it added.
    /// </summary>
    PacketHook.PacketCallback Call(string name, Action? action = null) => _ =>
    {
        _calls.Add(name);
        action?.Invoke();
    };

    [Fact]
    public void Packet_hooks_run_in_order_and_one_time_hooks_only_once()
    {
        _hooks.AddHook(Ping, Call("stays"), Remove.None);
        // "next" is added while the hooks are running and has to wait: the first run ends with
        // "last", the second has lost "once" and puts "next" at the end, and the third has lost
        // "next" too.
        _hooks.AddHook(Ping, Call("once", () => _hooks.AddHook(Ping, Call("next"), Remove.Onece)), Remove.Onece);
        _hooks.AddHook(Ping, Call("last"), Remove.OnZone);
        Run();
        Assert.Equal(["stays", "once", "last"], _calls);
        Run();
        Assert.Equal(["stays", "last", "next"], _calls);
        Run();
        Assert.Equal(["stays", "last"], _calls);
    }

    [Fact]
    public void A_failing_packet_hook_does_not_stop_the_others()
    {
        // The hook is one-time as well as failing, so its absence from the second run shows that a
        // hook that throws is still used up.
        _hooks.AddHook(Ping, Call("fails", () => throw new InvalidOperationException("on purpose")), Remove.Onece);
        _hooks.AddHook(Ping, Call("next"), Remove.None);
        Run();
        Assert.Equal(["fails", "next"], _calls);
        ExpectError("on purpose");
        Run();
        Assert.Equal(["next"], _calls);
    }

    [Fact]
    public void A_packet_hook_may_remove_other_hooks_while_it_runs()
    {
        var second = Call("second");
        _hooks.AddHook(Ping, Call("first", () => _hooks.RemoveHook(Ping, second)), Remove.None);
        _hooks.AddHook(Ping, second, Remove.None);
        _hooks.AddHook(Ping, Call("third"), Remove.None);
        Run();
        Assert.Equal(["first", "third"], _calls);
    }

    [Fact]
    public void A_scene_change_started_by_a_packet_hook_removes_hooks_still_to_run()
    {
        _hooks.AddHook(Ping, Call("zone"), Remove.OnZone);
        // "zone" has already run when the removal starts, while "scene" is still waiting and drops
        // out of the same run. A removal for OnZone thus takes OnSceneChange hooks too, but leaves
        // OnLobby ones.
        _hooks.AddHook(Ping, Call("loads", () => _hooks.OnExtendRemove(Remove.OnZone)), Remove.Onece);
        _hooks.AddHook(Ping, Call("scene"), Remove.OnSceneChange);
        _hooks.AddHook(Ping, Call("lobby"), Remove.OnLobby);
        Run();
        Assert.Equal(["zone", "loads", "lobby"], _calls);
        Run();
        Assert.Equal(["lobby"], _calls);
    }

    [Fact]
    public void A_packet_hook_reused_from_the_pool_does_not_remove_other_hooks()
    {
        _hooks.AddHook(Ping, Call("stays"), Remove.None);
        // This hook removes itself through OnZone while it runs. Its object can then serve a new
        // Request hook, and the end of the run must not remove the wrong hook through the old
        // reference.
        _hooks.AddHook(Ping, Call("loads", () =>
        {
            _hooks.OnExtendRemove(Remove.OnZone);
            // Adds more hooks than the pool holds, so that one of them reuses the removed hook.
            for (var i = 0; i < 10; i++)
                _hooks.AddHook(Request, Call("later"), Remove.Onece);
        }), Remove.OnZone);
        Run();
        Run();
        Assert.Equal(["stays"], _calls);
    }

    [Fact]
    public void Packet_hooks_run_only_for_messages_with_a_handler()
    {
        var handlers = new Dictionary<ushort, Action<IPacket>>();
        var hooks = new NetworkManager.PacketHookSubject(immediatelyClearHookListToPool: false, handlers.ContainsKey);
        // The hook is kept although nothing handles Ping yet, and is bound once UpdatePacketActive
        // has seen the handler.
        hooks.AddHook(Ping, Call("hook"), Remove.None);
        var queued = new AsyncEvent();
        queued.SetAsyncEvent(_ => { }, Ping, new SC_Ping());

        hooks.BindPacketHookContainer(queued);
        Assert.Null(queued._packetHookList);
        handlers[Ping] = _ => { };
        hooks.UpdatePacketActive(handlers);
        hooks.BindPacketHookContainer(queued);
        Assert.Single(queued._packetHookList!);
        // The dictionary still contains Ping, so the null list below comes from this update and
        // not from the checker.
        hooks.UpdatePacketActive(null);
        queued.Init();
        hooks.BindPacketHookContainer(queued);
        Assert.Null(queued._packetHookList);
    }

    [Fact]
    public void Packet_hooks_run_for_sent_requests_and_received_replies()
    {
        using var server = new PipeServer();
        var network = NetworkManager.Instance;
        var request = new CS_Ping();
        network.PacketHookAdd(Request, Call("sent"), Remove.None);

        // There is no connection yet, so the hook on the request does not run, and "lost" is not
        // kept for the replies that arrive later.
        network.SendPacket(request, Ping, Call("lost"), Remove.Onece);
        Assert.Empty(_calls);

        Assert.True(network.ConnectServer(connected: null, closed: null, error: null));
        Frames(1);
        network.SendPacket(request, Ping, Call("reply"), Remove.Onece);
        Assert.Equal(["sent"], _calls);
        server.Send(new SC_Ping());
        // Two replies arrive before the same frame, but the one-time hook takes just one of them.
        server.Send(new SC_Ping());
        Frames(1);
        Assert.Equal(["sent", "reply"], _calls);
    }

    [Fact]
    public void One_time_hooks_are_removed_even_if_the_message_handler_fails()
    {
        using var server = new PipeServer();
        var network = NetworkManager.Instance;
        Assert.True(network.ConnectServer(connected: null, closed: null, error: null));
        Frames(1);
        // The exception keeps both hooks from being called for this packet, yet "once" is used up
        // by it. "stays" runs for the next packet.
        network.netClient!.PacketBind(Ping, _ => throw new NotSupportedException("handled on purpose"));
        network.PacketHookAdd(Ping, Call("once"), Remove.Onece);
        network.PacketHookAdd(Ping, Call("stays"), Remove.None);
        server.Send(new SC_Ping());
        Frames(1);
        Assert.Empty(_calls);
        ExpectError("handled on purpose");

        network.netClient.PacketBind(Ping, _ => { });
        server.Send(new SC_Ping());
        Frames(1);
        Assert.Equal(["stays"], _calls);
    }
}
