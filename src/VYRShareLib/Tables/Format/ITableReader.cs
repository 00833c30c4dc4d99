namespace VYRShareLib;

/// <summary>A record whose members are read from the bytes of a table file.</summary>
public interface ITableReader
{
    int Serialize(ref byte[] bytes, int offset);

    /// <summary>Whether the original bytes can be copied, because no member has been replaced.</summary>
    bool CanDirectCopy();

    ArraySegment<byte> GetBufferReference();
}
