namespace VYRClient;

/// <summary>Types of controllers. <c>PC</c> is another player's character.</summary>
public enum eCharType { Base, Object, Pet, PC, MyPC, NPC, Monster, Ride, Flight, __MAX__ }
