using LocalServer.Patch;

namespace ClientTests;

/// <summary>The real patch server with a bad line.</summary>
public sealed class FaultyPatchServer(string folder, int port = 0) : PatchServer(folder, port)
{
    public enum Fault { None, Mute, Silent, Slow, Cut }

    public Fault Line { get; set; }
    /// <summary>Whose answers suffer; all by default.</summary>
    public string Victim { get; set; } = "";
    /// <summary>What was sent whole.</summary>
    public List<string> Sent { get; } = [];
    /// <summary>How many parts a slow line has let through.</summary>
    public volatile int Parts;

    protected override async Task Announce(string path, Stream to, long length, CancellationToken stop)
    {
        if (Line == Fault.Mute && path.Contains(Victim, StringComparison.Ordinal))
            await Task.Delay(Timeout.Infinite, stop);
        await base.Announce(path, to, length, stop);
    }

    protected override async Task SendBody(string path, Stream body, Stream to, CancellationToken stop)
    {
        switch (path.Contains(Victim, StringComparison.Ordinal) ? Line : Fault.None)
        {
            case Fault.Silent:
                await Task.Delay(Timeout.Infinite, stop);
                return;
            case Fault.Slow:
                var part = new byte[2];
                var count = body.Read(part);
                while (count > 0)
                {
                    to.Write(part, 0, count);
                    Parts++;
                    await Task.Delay(1, stop);
                    count = body.Read(part);
                }
                break;
            case Fault.Cut:
                to.WriteByte((byte)body.ReadByte());
                throw new IOException("cut");
            default:
                // Before the last byte goes out: who has received it looks here at once.
                lock (Sent) Sent.Add(path);
                await base.SendBody(path, body, to, stop);
                return;
        }
        lock (Sent) Sent.Add(path);
    }
}
