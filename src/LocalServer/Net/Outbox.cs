namespace LocalServer;

/// <summary>Holds back all that a step has to say until the store has what it changed.</summary>
public sealed class Outbox
{
    /// <summary>No frame stands for the end of the connection.</summary>
    readonly Queue<(ServerConnection To, byte[]? Frame)> _waiting = [];

    internal void Add(ServerConnection to, byte[]? frame) => _waiting.Enqueue((to, frame));

    internal void Deliver()
    {
        while (_waiting.TryDequeue(out var next))
        {
            if (next.Frame is null) next.To.Close();
            else next.To.Send(next.Frame);
        }
    }

    /// <summary>Those who would hear of something that is not saved lose their connection instead.</summary>
    internal void HangUp()
    {
        while (_waiting.TryDequeue(out var next)) next.To.Close();
    }
}
