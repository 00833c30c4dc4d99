namespace VYRClient;

/// <summary>What a controller stands for. <c>PC</c> is another player.</summary>
public enum eCharType { Base, Object, Pet, PC, MyPC, NPC, Monster, Ride, Flight, __MAX__ }
