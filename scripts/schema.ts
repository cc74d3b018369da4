/*
 * Prints the server's GraphQL schema as text to standard output.
 */
import { schemaText } from '../server/graphql/sdl.ts';

process.stdout.write(`${schemaText()}\n`);
