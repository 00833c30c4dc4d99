namespace VYRClient;

/// <summary>Hands out keys from 1 on and reuses those that come back.</summary>
public class KeyBoxU
{
    readonly Queue<uint> keyQueue = new();
    readonly uint buffer;
    readonly uint limit;
    uint count;

    /// <param name="reserveSize">how many keys are made at once</param>
    /// <param name="bufferSize">how many are made each time they run low</param>
    /// <param name="limitSize">keys stay below it</param>
    public KeyBoxU(uint reserveSize, uint bufferSize, uint limitSize)
    {
        InitKeyBox();
        limit = limitSize;
        buffer = reserveSize;
        UpdateBuffer();
        buffer = bufferSize;
    }

    public void InitKeyBox()
    {
        count = 0;
        keyQueue.Clear();
    }

    public void UpdateBuffer()
    {
        if (keyQueue.Count > buffer)
            return;
        for (var i = 0u; i < buffer && count + 1 < limit; i++)
            keyQueue.Enqueue(++count);
    }

    public uint PopKey()
    {
        UpdateBuffer();
        return keyQueue.Dequeue();
    }

    public void PushKey(uint key) => keyQueue.Enqueue(key);

    public int GetKeyCount() => keyQueue.Count;

    public void Flush() { }
}
