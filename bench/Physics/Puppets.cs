/*
 * Times the physics steps in which ten puppets die and fall on a rippled triangle mesh. Fall
 * activates and kills all of them, steps the engine 100 times and then revives them, so one set of
 * puppets serves all runs. One benchmark keeps the same ground, while the other also adds a second
 * mesh just below it in each run. Both divide the best time by the number of steps to get the cost
 * of one.
 */
using Vaskel.Tests;

namespace Vaskel.Bench;

/// <summary>Ten characters that are shot at the same moment, on ground made of triangles.</summary>
public static class Puppets
{
    const int Count = 10;
    const int Steps = 100; // all of them are still falling, or have just landed
    const int Runs = 40;
    const double Budget = 0.002; // seconds, for one fixed step

    public static Result Fixed_step_against_its_budget()
    {
        using var engine = new Engine();
        AddGround();
        var puppets = Enumerable.Range(0, Count).Select(MakePuppet).ToArray();
        var seconds = Measures.Best(() => Fall(engine, puppets), Runs);
        return new Result(seconds / Steps, Budget, 1);
    }

    /// <summary>What is above and below the ground, as grass and rock are, doesn't hold a fall up the first time either.</summary>
    public static Result Fixed_step_of_a_first_fall_against_its_budget()
    {
        using var engine = new Engine();
        AddGround();
        var puppets = Enumerable.Range(0, Count).Select(MakePuppet).ToArray();
        var seconds = Measures.Best(
            () =>
            {
                // A new mesh in each run, so whatever physics does at the first meeting with it
                // falls into the timed part. Making and destroying it are timed as well, spread
                // over the 100 steps.
                var rock = AddGround(height: -0.06f);
                Fall(engine, puppets);
                rock.DestroyNow();
            },
            Runs / 4
        );
        return new Result(seconds / Steps, Budget, 1);
    }

    static void Fall(Engine engine, Puppet[] puppets)
    {
        // Everyone is killed before the first step, so that all the falls share the same steps.
        foreach (var puppet in puppets)
        {
            puppet.Mode = PuppetMode.Active;
            puppet.Kill();
        }
        for (var i = 0; i < Steps; i++)
            engine.Step(0.02f);
        // Puts the puppets back for the next run, which would otherwise begin with dead ones.
        foreach (var puppet in puppets)
        {
            puppet.Resurrect();
            puppet.Mode = PuppetMode.Disabled;
        }
    }

    static Puppet MakePuppet(int index)
    {
        var character = Skeleton.Build();
        var puppet = HumanPuppet.Build<Puppet>(character.Child(0), mass: 75);
        if (index % 2 == 0)
            Skeleton.LowerArms(character);
        // Varies place and heading so that the falls differ: puppet 4 stands at x 3.2 and z 1,
        // turned by 280 degrees.
        character.SetPose(new Vector3(index * 0.8f, 0, index % 3), Rotation.FromEulerAngles(0, index * 70, 0));
        return puppet;
    }

    static SceneObject AddGround(float height = 0)
    {
        const int Side = 60;
        var vertices = new List<Vector3>();
        var indices = new List<int>();
        for (var i = 0; i < Side * Side; i++)
        {
            // A grid from -30 to 29 both ways, with ripples of up to 0.05. Index 61 is at x -29
            // and z -29.
            vertices.Add(new Vector3(i % Side - Side / 2, height + 0.05f * MathF.Sin(i), i / Side - Side / 2));
            // The last column and row begin no square, as their neighbours would be in the next
            // row or past the end. That leaves 59 * 59 squares of two triangles.
            if (i % Side < Side - 1 && i / Side < Side - 1)
                indices.AddRange([i, i + Side, i + 1, i + 1, i + Side, i + Side + 1]);
        }
        var ground = new SceneObject("Ground");
        ground.Add<MeshCollider>().Mesh = new Mesh { Vertices = [.. vertices], Indices = [.. indices] };
        return ground;
    }
}
