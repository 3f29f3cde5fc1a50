/*
 * Times one path search from corner to corner of a generated town and sets the best time against a
 * budget. BuildTown puts a floor and box colliders under one object and lets the builder turn them
 * into a mesh. The timed delegate then finds and straightens a path, with one NavigationPath
 * serving all runs.
 */
namespace Vaskel.Bench;

/// <summary>A way from corner to corner of a town whose navigation mesh has some 5,000 pieces.</summary>
public static class Paths
{
    const int Houses = 320;
    const int Runs = 3000;
    /// <summary>
    /// Holds from 5,000 pieces up; a mesh of 2,500 would get half of it, 0.0001.
    /// </summary>
    const double Budget = 0.0002; // seconds

    public static Result Across_a_town_against_its_budget()
    {
        using var engine = new Engine();
        var mesh = BuildTown();
        var path = new NavigationPath();
        var seconds = Measures.Best(
            () =>
            {
                mesh.FindPath(new Vector3(-78, 0, -78), new Vector3(78, 0, 78), path);
                path.Straighten();
            },
            Runs
        );
        // A smaller mesh has to be as quick in proportion.
        return new Result(seconds, Budget * Math.Min(1, mesh.Count / 5000.0), 1);
    }

    static NavigationMesh BuildTown()
    {
        // The fixed seed builds the same town each time, which keeps times comparable.
        var random = new Random(4);
        var town = new SceneObject("Town");
        // Its top lies at y = 0 and it reaches from -80 to 80, so both ends of the path, at 78,
        // are on it.
        AddBox(new Vector3(0, -0.5f, 0), new Vector3(160, 1, 160), 0);
        for (var i = 0; i < Houses; i++)
        {
            var size = new Vector3(2 + random.NextSingle() * 5, 3, 2 + random.NextSingle() * 5);
            AddBox(
                new Vector3(random.Next(-75, 75), 1.2f, random.Next(-75, 75)),
                size,
                i % 3 == 0 ? random.Next(90) : 0
            );
        }
        var builder = new NavigationMeshBuilder();
        builder.Add(town);
        return builder.Build();

        void AddBox(Vector3 centre, Vector3 size, float yaw)
        {
            var box = new SceneObject("House");
            box.Transform.Parent = town.Transform;
            box.Transform.SetPose(centre, Rotation.FromEulerAngles(0, yaw, 0));
            box.Add<BoxCollider>().Size = size;
        }
    }
}
