namespace VYRShareLib;

/// <summary>A record that can append itself to a batch.</summary>
public abstract class DPacket
{
    public abstract BData Build(BData bd);
}
