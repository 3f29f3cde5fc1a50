namespace Vaskel.Content.Characters;

// Where the hands are meanwhile.
partial class Speaking
{
    static readonly Vector3 outwards = new(1, -0.6f, -0.5f);

    /// <summary>Open beside the shoulder, with the palm up. Nearer to the listener, it would hide its forearm.</summary>
    static readonly Hold heldOut = new(
        new(0.23f, 0.05f, 0.2f),
        new(0.5f, 0.65f, 0.55f),
        new(0.8f, 0.1f, -0.55f),
        0.25f,
        new(-0.1f, -1, 0)
    );

    static readonly Hold atChin = new(
        new(0.055f, 0.1f, 0.175f),
        new(-0.2f, 1, -0.3f),
        new(1, 0, -0.2f),
        0.55f,
        new(0.35f, -1, 0)
    );
    static readonly Hold belowElbow = new(
        new(-0.04f, -0.215f, 0.2f),
        new(-1, 0.05f, 0),
        new(0, 1, 0.3f),
        0.32f,
        outwards
    );
    static readonly Hold onStrap = new(
        new(0.165f, -0.01f, 0.165f),
        new(-1, 0.35f, 0),
        new(0.35f, 1, 0),
        0.75f,
        new(0.7f, -1, -0.3f)
    );
    static readonly Hold onHip = new(
        new(0.29f, -0.31f, 0.03f),
        new(-1, -0.35f, 0.1f),
        Vector3.UnitY,
        0.9f,
        new(0.8f, -0.6f, -2)
    );
    static readonly Hold tipToTip = new(
        new(0.065f, -0.2f, 0.28f),
        new(-0.5f, 0.5f, 0.7f),
        new(0, 1, -0.6f),
        0.12f,
        outwards
    );
    static readonly Hold beforeBelly = new(
        new(0.075f, -0.25f, 0.17f),
        new(-1, -0.25f, 0.1f),
        Vector3.UnitY,
        0.5f,
        outwards
    );
    static readonly Hold behindBack = new(
        new(0.07f, -0.36f, -0.18f),
        new(-1, -0.35f, 0),
        Vector3.UnitY,
        0.4f,
        outwards
    );

    /// <summary>Where a hand is, and how; all ways are relative to the chest, and given as for the right hand.</summary>
    /// <param name="Wrist">From where the chest begins.</param>
    /// <param name="Fingers">Where they point; so do <paramref name="Thumb"/> and <paramref name="Elbow"/>.</param>
    /// <param name="Grip">0 is stretched, 1 a fist.</param>
    readonly record struct Hold(Vector3 Wrist, Vector3 Fingers, Vector3 Thumb, float Grip, Vector3 Elbow)
    {
        public Hold Moved(float x = 0, float y = 0, float z = 0) => this with { Wrist = Wrist + new Vector3(x, y, z) };

        public Hold Towards(in Hold other, float share) =>
            new(
                Blend.Linear(Wrist, other.Wrist, share),
                Blend.Linear(Fingers, other.Fingers, share),
                Blend.Linear(Thumb, other.Thumb, share),
                Blend.Linear(Grip, other.Grip, share),
                Blend.Linear(Elbow, other.Elbow, share)
            );
    }

    static Movement PutBoth(this Movement movement, Hold hold, Hold other = default, params (float, float)[] share) =>
        movement.Put(BodySide.Left, hold, other, share).Put(BodySide.Right, hold, other, share);

    /// <param name="share">How far the hand has gone from the first to the other, at some moments.</param>
    static Movement Put(
        this Movement movement,
        BodySide side,
        Hold hold,
        Hold other = default,
        params (float, float)[] share
    )
    {
        var way = Track.Through(movement, share is [] ? [(0, 0)] : share);
        return movement.Do((pose, time) => Place(pose, side, hold.Towards(other, way(time))));
    }

    static void Place(Pose pose, BodySide side, in Hold hold)
    {
        var chest = pose.TurnInSpace("Shoulders");
        var mirror = new Vector3(side.Sign(), 1, 1);
        pose.Reach(
                side,
                pose.PlaceOf("Shoulders") + Vector3.Transform(hold.Wrist * mirror, chest),
                chest * Pose.Hand(hold.Fingers * mirror, hold.Thumb * mirror),
                Vector3.Transform(hold.Elbow * mirror, chest)
            )
            .Grip(side, hold.Grip);
    }
}
