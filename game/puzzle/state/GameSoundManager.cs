namespace Gildbrook.Game.Puzzle.State;

/// <summary>Plays the sounds of the puzzle. Events without a sound are silent.</summary>
public static class GameSoundManager
{
    private const double SecondsBetweenNotes = 0.08;

    private static readonly string[] _cascade = [.. Enumerable.Range(1, 8).Select(static number => $"sfx_block_match_combo_{number}")];
    private static readonly AppState<double> _nextNoteTime = new(() => 0);

    public static void PlaySFX(E_SoundType type, bool loops = false)
    {
        string name = NameOf(type);
        if (name.Length > 0)
            App.Current.Sound.Play(name, loops: loops);
    }

    /// <summary>Stops one of the loops of a sound. With two active rainbows, the other loop continues.</summary>
    public static void StopSFX(E_SoundType type) => App.Current.Sound.StopOne(NameOf(type));

    /// <summary>
    /// Plays the next note of a rising scale for each match of a cascade. Notes for simultaneous matches follow one
    /// another.
    /// </summary>
    /// <param name="number">Number of the match in the cascade, from 1.</param>
    public static void PlayCascade(int number)
    {
        double now = App.Current.Clock.RealTime;
        double start = Math.Max(now, _nextNoteTime.Value);
        bool isAboveScale = number > _cascade.Length;
        // Further matches would repeat the highest note long after they happened.
        if (isAboveScale && start > now)
            return;

        _nextNoteTime.Value = start + SecondsBetweenNotes;
        App.Current.Sound.PlayLater(_cascade[isAboveScale ? ^1 : number - 1], start - now);
    }

    private static string NameOf(E_SoundType type) => type switch
    {
        E_SoundType.BLOCK_DROP => "sfx_block_common_drop",
        E_SoundType.BLOCK_MISS => "sfx_block_common_miss",
        E_SoundType.BLOCK_MOVE => "st_sfx_common_pop_in",
        E_SoundType.BLOCK_MATCH_THREE => "sfx_block_normal_match_3",
        E_SoundType.BLOCK_MATCH_SPECIAL or E_SoundType.BLOCK_COMBINATION_MATCH => "sfx_block_normal_special_match",
        E_SoundType.BLOCK_PLANE_POP => "st_sfx_block_special_2x2_end",
        E_SoundType.BLOCK_PLANE_LAUNCH => "st_sfx_block_special_2x2_start",
        E_SoundType.BLOCK_BOMB_POP => "st_sfx_block_special_3x3",
        E_SoundType.BLOCK_LINE_POP => "st_sfx_block_special_4x1",
        E_SoundType.BLOCK_WILD_PLAY => "st_sfx_block_special_5x1_start",
        E_SoundType.BLOCK_WILD_POP => "st_sfx_block_special_5x1_end",
        E_SoundType.BLOCK_WILD_TARGETING => "st_sfx_block_special_5x1_proceed",
        E_SoundType.BLOCK_COMBINATION_DOUBLE_3X3 => "st_sfx_block_special_3x3_3x3",
        E_SoundType.BLOCK_COMBINATION_DOUBLE_5X1 => "st_sfx_block_special_5x1_5x1",
        E_SoundType.BLOCK_COMBINATION_3X3_4X1 => "st_sfx_block_special_3x3_4x1",
        E_SoundType.OBSTACLE_CUSION_POP => "sfx_obstacle_cusion_destroy",
        E_SoundType.OBSTACLE_GLASS_POP => "st_sfx_obstacle_glass_tile_brake",
        E_SoundType.OBSTACLE_HIDDEN_COLLECT => "sfx_obstacle_hidden_trophy_pop",
        E_SoundType.OBSTACLE_TRUCK_MOVE => "st_sfx_obstacle_ice_cream_truck_move",
        E_SoundType.OBSTACLE_TRUCK_ON => "st_sfx_obstacle_ice_cream_truck_on",
        E_SoundType.OBSTACLE_TRUCK_OUT => "st_sfx_obstacle_ice_cream_truck_out_1",
        E_SoundType.OBSTACLE_TRUCK_OUT2 => "st_sfx_obstacle_ice_cream_truck_out_2",
        E_SoundType.OBSTACLE_ICE_POP => "st_sfx_obstacle_ice_destroy",
        E_SoundType.OBSTACLE_LIPSTICK_COLLECT => "sfx_obstacle_lipstick_destroy",
        E_SoundType.OBSTACLE_BRINGDOWN_POP => "st_sfx_obstacle_manicure",
        E_SoundType.OBSTACLE_GENERATOR_PLAY => "kv_sfx_obstacle_slot_roll",
        E_SoundType.OBSTACLE_ROPE_POP => "sfx_obstacle_rope_cut",
        E_SoundType.OBSTACLE_SAND_POP => "st_sfx_obstacle_sand_destroy",
        E_SoundType.OBSTACLE_SAND_MAKE => "st_sfx_obstacle_sand_flow",
        E_SoundType.OBSTACLE_WOODBOX_POP => "st_sfx_obstacle_wooden_box_destroy",
        E_SoundType.SHOW_GRAVITY => "st_sfx_obstacle_gravity",
        E_SoundType.SLIDE_SHUFFLE => "st_sfx_block_normal_shuffle",
        _ => "",
    };
}
