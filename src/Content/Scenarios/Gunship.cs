namespace Vaskel.Content.Scenarios;

/// <summary>The boss's helicopter, which comes in from afar and then hovers at one post after another to fire.</summary>
/// <param name="pilot">Whose death brings it down; see <see cref="Script.Driver"/>.</param>
/// <param name="posts">The first is only where it comes from.</param>
public sealed class Gunship(string name, Figure pilot, Place crashSite, params Place[] posts) : ScenarioPart
{
    internal override void AddTo(ScenarioData data)
    {
        var spawn = new SMk_Spawn
        {
            instanceID = name,
            classID = "vehicle",
            spawnDeckID = "Vehicles",
            spawnCardID = "Gunship",
            coverID = $"{name}_crash",
            aiOverride = $"+heliBoss:CoverPrefix={name}_post:InitialCoverName={Post(0)}",
        };
        data.spawnPoints.Add(posts[0].Mark(spawn, name));
        new CoverPoint(spawn.coverID, crashSite, SMk_Cover.SMk_CoverType.Crouch).AddTo(data);
        foreach (var (index, post) in posts.Index())
            new CoverPoint(Post(index), post, SMk_Cover.SMk_CoverType.Crouch).AddTo(data);
        Board(pilot.Behaving("driver:deathKillsVehicle=true"), "VEHICLE_DRIVER:Driver");
        Board(new Figure($"{name}_gun", "turret", "Vehicles", "Turret"), "VEHICLE_PARENT:Turret");

        void Board(Figure rider, string command)
        {
            rider.At(posts[0]).AddTo(data);
            Script
                .When(new Cue(rider.Name, Messager_Constants.msgAI_SPAWNED))
                .Then(new Effect(name, command))
                .AddTo(data);
        }
    }

    string Post(int index) => $"{name}_post{index}";
}
