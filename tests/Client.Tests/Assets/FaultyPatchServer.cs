using LocalServer.Patch;

namespace ClientTests;

/// <summary>The real patch server on a faulty connection.</summary>
public sealed class FaultyPatchServer(string folder, int port = 0) : PatchServer(folder, port)
{
    /// <summary>Mute sends no headers, and Silent no content. Slow sends the content in small blocks, and Cut only its first byte.</summary>
    public enum Fault { None, Mute, Silent, Slow, Cut }

    public Fault Line { get; set; }
    /// <summary>Only paths that contain this text get faulty responses.</summary>
    public string Victim { get; set; } = "";
    /// <summary>Paths of the files that were sent in full.</summary>
    public List<string> Sent { get; } = [];
    /// <summary>Number of blocks of two bytes that <see cref="Fault.Slow"/> has sent.</summary>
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
                // Added before the last byte is sent: the test reads the list as soon as it has the file.
                lock (Sent) Sent.Add(path);
                await base.SendBody(path, body, to, stop);
                return;
        }
        lock (Sent) Sent.Add(path);
    }
}
