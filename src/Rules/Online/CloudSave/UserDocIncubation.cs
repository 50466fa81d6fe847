namespace Emberwild.Game;

public sealed class UserDocIncubation
{
    public FirestoreIncubationRecord DragonIncubation_1 { get; set; } = new();
    public FirestoreIncubationRecord DragonIncubation_2 { get; set; } = new();
    public FirestoreIncubationRecord DragonIncubation_3 { get; set; } = new();

    public UserDocIncubation CopyFrom(DragonIncubation nests)
    {
        DragonIncubation_1.CopyFrom(nests.Slots[0]);
        DragonIncubation_2.CopyFrom(nests.Slots[1]);
        DragonIncubation_3.CopyFrom(nests.Slots[2]);
        return this;
    }
}

public sealed class FirestoreIncubationRecord
{
    public long IncubateStartTimeBinary { get; set; }

    /// <summary>0 for an empty nest.</summary>
    public int EggsID { get; set; }
    public int RemainStage { get; set; }

    public FirestoreIncubationRecord CopyFrom(Incubation nest)
    {
        (IncubateStartTimeBinary, EggsID, RemainStage) = (nest.IncubateStartTime.ToBinary(), nest.EggsID, nest.RemainStage);
        return this;
    }

    public Incubation ToModel() => new(EggsID, RemainStage, DateTime.FromBinary(IncubateStartTimeBinary));
}
